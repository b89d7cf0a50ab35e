import { fromBase64, toBase64 } from '../core/base64';
import { keyValue } from '../core/store/keyValue';
import type { BiometricStatus } from './biometrics';

const CREDENTIAL = 'tbk.applock.credential';
const TIME_LIMIT_MS = 60_000;
/** Says in the authenticator's answer that the user was verified, not just there. */
const USER_VERIFIED = 0x04;
const FLAGS_AT = 32;

/** Whether this device can verify its user by itself: a fingerprint, a face, its own PIN. */
export async function biometricStatus(): Promise<BiometricStatus> {
  try {
    const available = await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
    return { available, enrolled: available, code: '' };
  } catch {
    return { available: false, enrolled: false, code: 'unsupported' };
  }
}

/** Has the device verify its user; false when that failed, was cancelled or can't be asked for. */
export async function biometricUnlock(title: string): Promise<boolean> {
  try {
    const known = await keyValue.getItem(CREDENTIAL);
    return await (known ? verify(known) : enrol(title));
  } catch {
    return false;
  }
}

const challenge = () => crypto.getRandomValues(new Uint8Array(32));

async function verify(id: string): Promise<boolean> {
  const answer = (await navigator.credentials.get({
    publicKey: {
      challenge: challenge(),
      allowCredentials: [{ type: 'public-key', id: fromBase64(id), transports: ['internal'] }],
      userVerification: 'required',
      timeout: TIME_LIMIT_MS,
    },
  })) as PublicKeyCredential | null;
  return verified((answer?.response as AuthenticatorAssertionResponse)?.authenticatorData);
}

/** The first time, the device makes a key for this page, for which it verifies its user as well. */
async function enrol(name: string): Promise<boolean> {
  const made = (await navigator.credentials.create({
    publicKey: {
      challenge: challenge(),
      rp: { name: document.title },
      user: { id: challenge(), name, displayName: name },
      pubKeyCredParams: [
        { type: 'public-key', alg: -7 },
        { type: 'public-key', alg: -257 },
      ],
      authenticatorSelection: {
        authenticatorAttachment: 'platform',
        userVerification: 'required',
      },
      timeout: TIME_LIMIT_MS,
    },
  })) as PublicKeyCredential | null;
  if (!made) return false;
  const passed = verified(
    (made.response as AuthenticatorAttestationResponse).getAuthenticatorData(),
  );
  if (passed) await keyValue.setItem(CREDENTIAL, toBase64(new Uint8Array(made.rawId)));
  return passed;
}

function verified(authenticatorData: ArrayBuffer | undefined): boolean {
  if (!authenticatorData) return false;
  return ((new Uint8Array(authenticatorData)[FLAGS_AT] ?? 0) & USER_VERIFIED) !== 0;
}
