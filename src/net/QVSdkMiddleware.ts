type ResponseCallback = (response: string) => void;

/**
 * Stands in until the host's SDK script connects itself: that script replaces `initQvsdk`, `request` and
 * `isAllowStartGame` on the global, and calls `onResponse` with each result.
 */
export class QVSdkMiddleware {
  static fOnResponseCallback: ResponseCallback | null = null;

  static initQvsdk(): unknown {
    return undefined;
  }

  static request(_request: string): unknown {
    return false;
  }

  static isAllowStartGame(): boolean {
    return true;
  }

  static registerOnResponseCallback(callback: ResponseCallback): void {
    QVSdkMiddleware.fOnResponseCallback = callback;
  }

  static onResponse(response: string): void {
    if (typeof QVSdkMiddleware.fOnResponseCallback === 'function')
      QVSdkMiddleware.fOnResponseCallback(response);
  }
}

Object.assign(globalThis, { QVSdkMiddleware });
