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

  static request(request: string): unknown {
    console.warn('No host answers: its script is missing in the page, or still loading', request);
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
