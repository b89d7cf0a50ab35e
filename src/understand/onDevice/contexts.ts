import type { LanguageContext, LanguageRuntime } from '../../platform/languageRuntime';

/** One reads sentences, one writes the mascot's replies. */
const MOST_CONTEXTS = 2;

interface Accel {
  /** Patterns for the names of devices. */
  devices: readonly string[];
  gpuLayers: number;
}

let accel: Promise<Accel> | undefined;

/** What models run on beside the processor; found out once for the process. */
export function detectAccel(runtime: LanguageRuntime): Promise<Accel> {
  accel ??= runtime
    .listDevices()
    .catch(() => [])
    .then((names) =>
      names.some((name) => name.startsWith('HTP'))
        ? { devices: ['HTP*'], gpuLayers: 99 }
        : { devices: [], gpuLayers: 0 },
    );
  return accel;
}

/** Loads a model, which then stays for as long as the app runs. */
export async function createContext(
  runtime: LanguageRuntime,
  file: string,
  contextLength: number,
): Promise<LanguageContext> {
  await runtime.limitContexts(MOST_CONTEXTS);
  return runtime.createContext({ file, contextLength, ...(await detectAccel(runtime)) });
}
