import { createAsyncStorage } from '@react-native-async-storage/async-storage';

/** The phone's plain key-value store. Every operation may reject; callers decide what that means. */
export const keyValue = createAsyncStorage('tallybrook');
