import { NativeModules } from 'react-native';

export interface DeviceKey {
  publicKey: string;
  /** 64 hexadecimal digits that stay the same as long as the key does. */
  deviceId: string;
  /** How well the private half is protected: "strongbox", "tee" or anything weaker. */
  tier: string;
}

/** The key pair of this phone, made the first time; null where the build can't make one. */
export async function deviceKey(): Promise<DeviceKey | null> {
  return (await NativeModules.DeviceKey?.generate?.()) ?? null;
}
