export { Application, RuntimePlatform } from './core/Application.ts';
export { AsyncOperation } from './core/AsyncOperation.ts';
export { AudioSource } from './core/AudioSource.ts';
export { AudioTool } from './core/AudioTool.ts';
export { Behaviour } from './core/Behaviour.ts';
export { Color, keloUtils } from './core/Color.ts';
export { Component } from './core/Component.ts';
export { Debug, type LogCallback, LogType } from './core/Debug.ts';
export { destroy, destroyImmediate, dontDestroyOnLoad } from './core/destroy.ts';
export { Easing } from './core/Easing.ts';
export { Event, hasEvent, off, on } from './core/Event.ts';
export { GameObject } from './core/GameObject.ts';
export { Input } from './core/Input.ts';
export { instantiate } from './core/instantiate.ts';
export { KeloObject } from './core/KeloObject.ts';
export { KeyCode } from './core/KeyCode.ts';
export {
  type Complete,
  Parser,
  type Piece,
  type Properties,
  piece,
  sheet,
  type Thing,
  thing,
} from './core/Parser.ts';
export { PlayerPrefs } from './core/PlayerPrefs.ts';
export { Random } from './core/Random.ts';
export { Rect } from './core/Rect.ts';
export { Renderer } from './core/Renderer.ts';
export { type Prefab, Resource } from './core/Resource.ts';
export { Screen } from './core/Screen.ts';
export { DontRequireReceiver, RequireReceiver, SendMessageOptions } from './core/SendMessageOptions.ts';
export { Stage, stage } from './core/Stage.ts';
export { Time } from './core/Time.ts';
export { Transform } from './core/Transform.ts';
export { Tween } from './core/Tween.ts';
export { clearInterval, clearTimeout, setInterval, setTimeout } from './core/timers.ts';
export { Vector2 } from './core/Vector2.ts';
export { IME } from './gui/IME.ts';
export { HttpEvent, HttpRequest, RequestMethod } from './net/HttpRequest.ts';
export { BinaryType, Socket, SocketEvent } from './net/Socket.ts';
