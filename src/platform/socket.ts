/** What arrives as bytes comes as a buffer, or as a blob where its owner has asked for that. */
export type Message = string | ArrayBuffer | Blob;

export interface SocketEvents {
  open(): void;
  close(): void;
  error(): void;
  message(message: Message): void;
}

export interface Socket {
  send(message: string | ArrayBuffer): void;
  close(): void;
  readonly isOpen: boolean;
}

/** A connection. Once its owner has closed it, the only thing still to come is its one "close". */
export function openSocket(url: string, on: SocketEvents, binaryType: BinaryType = 'blob'): Socket {
  let ended = false;
  let line: WebSocket | undefined;

  const end = () => {
    if (ended) return;
    ended = true;
    setTimeout(() => on.close());
  };

  try {
    line = new WebSocket(url);
    line.binaryType = binaryType;
    line.onopen = () => ended || on.open();
    line.onmessage = ({ data }) => ended || on.message(data);
    line.onerror = () => ended || on.error();
    line.onclose = end;
  } catch {
    // An address that no socket can be opened for.
    setTimeout(() => {
      if (!ended) on.error();
      end();
    });
  }

  return {
    get isOpen() {
      return !ended && line?.readyState === 1;
    },
    send(message) {
      if (this.isOpen) line?.send(message);
    },
    close() {
      end();
      line?.close();
    },
  };
}
