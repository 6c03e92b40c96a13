import { onScreenChange } from '../../platform/screen.ts';
import { Behaviour } from '../core/Behaviour.ts';
import type { Component } from '../core/Component.ts';
import type { GameObject } from '../core/GameObject.ts';
import { stage } from '../core/Stage.ts';

const live = new Set<Fitted>();

// Twice, since an object may be both stretched and placed, and each needs what the other makes of it.
function fitAll(): void {
  for (let round = 0; round < 2; round++) for (const fitted of live) fitted.setUI();
}
onScreenChange(() => stage.callLater(fitAll));

/**
 * Fits its object to the stage, or to another object: when it is switched on, wakes and starts, and whenever the
 * screen has changed. When either object gets another size later, whoever sees to that calls `setUI`.
 */
export abstract class Fitted extends Behaviour {
  /** The stage when left out. */
  container: GameObject | Component | null = null;
  /** Again with every pass. */
  autoUpdate = false;

  abstract setUI(): void;

  onEnable(): void {
    this.setUI();
  }

  awake(): void {
    live.add(this);
    // Once more, when everything else on the object has settled.
    stage.callLater(() => {
      if (!this.isDestroyed) this.setUI();
    });
  }

  start(): void {
    this.setUI();
  }

  update(): void {
    if (this.autoUpdate) this.setUI();
  }

  protected get room(): { width: number; height: number } {
    return this.container?.transform.bounds ?? stage;
  }

  onReadyDestroy(): void {
    live.delete(this);
  }
}
