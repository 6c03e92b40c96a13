export interface SocketEvents {
  open(): void;
  close(): void;
  error(): void;
  message(text: string): void;
}

export interface Socket {
  send(text: string): void;
  close(): void;
  readonly isOpen: boolean;
}

/** A text connection. Once its owner has closed it, the only thing still to come is its one "close". */
export function openSocket(url: string, on: SocketEvents): Socket {
  let ended = false;
  let line: WebSocket | undefined;

  const end = () => {
    if (ended) return;
    ended = true;
    setTimeout(() => on.close());
  };

  try {
    line = new WebSocket(url);
    line.onopen = () => ended || on.open();
    line.onmessage = ({ data }) => ended || on.message(String(data));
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
    send(text) {
      if (this.isOpen) line?.send(text);
    },
    close() {
      end();
      line?.close();
    },
  };
}
