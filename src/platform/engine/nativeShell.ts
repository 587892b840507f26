/** The app around the script on a phone. Its host fills this in; elsewhere there is none. */
export interface NativeShell {
  /** Calls a static method that takes one text, and gives its text. The signature is Android's. */
  callStaticMethod(className: string, method: string, text: string, signature?: string): string;
}

export const nativeShell: NativeShell = {
  callStaticMethod: () => {
    throw new Error('No native shell');
  },
};

/** What a build for the web leaves on the global object, and what its native form has beside it. */
export const SCRIPT_ENGINE_GLOBAL = 'scriptEngine';
export const NATIVE_RUNTIME_GLOBAL = 'nativeRuntime';
