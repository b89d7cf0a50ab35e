import { NativeModules } from 'react-native';
import { duringErrand } from '../core/errand';

export interface BiometricStatus {
  /** A prompt can be shown and can succeed now. */
  available: boolean;
  enrolled: boolean;
  /** Why not, in the words of whoever was asked. */
  code: string;
}

/** The bridge to the system's biometric prompt; older versions of the app lack it. */
interface Biometrics {
  getStatus: () => Promise<{ available?: unknown; enrolled?: unknown; code?: unknown }>;
  authenticate: (title: string, description: string, subtitle: string) => Promise<unknown>;
}

function bridge(): Biometrics | undefined {
  const module = NativeModules.Biometrics;
  return module?.getStatus && module.authenticate ? module : undefined;
}

/** Whether a fingerprint can open the app on this phone; never fails. */
export async function biometricStatus(): Promise<BiometricStatus> {
  const biometrics = bridge();
  if (!biometrics) return { available: false, enrolled: false, code: 'unsupported' };
  try {
    const { available, enrolled, code } = await biometrics.getStatus();
    return { available: Boolean(available), enrolled: Boolean(enrolled), code: String(code ?? '') };
  } catch {
    return { available: false, enrolled: false, code: 'error' };
  }
}

/** Asks for a fingerprint; false when it failed, was cancelled or can't be asked for. */
export async function biometricUnlock(
  title: string,
  description: string,
  subtitle: string,
): Promise<boolean> {
  const biometrics = bridge();
  if (!biometrics) return false;
  try {
    return (
      (await duringErrand(() => biometrics.authenticate(title, description, subtitle))) === true
    );
  } catch {
    return false;
  }
}
