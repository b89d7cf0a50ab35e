/** Whether the platform moves animated values by itself; for the option `useNativeDriver`. */
export const NATIVE_DRIVER = true;
