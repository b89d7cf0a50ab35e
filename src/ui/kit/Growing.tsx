import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Has what it holds grow and shrink gently, without pushing away at once what stands below; a phone does it at once. */
export const Growing = ({ children }: { children: ReactNode }) => <View>{children}</View>;
