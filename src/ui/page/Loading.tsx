import { ActivityIndicator } from 'react-native';
import { tokens } from '../theme/tokens';

/** What a page shows while it has neither data nor an error. */
export function Loading() {
  return <ActivityIndicator size="small" color={tokens.primary} style={{ paddingVertical: 16 }} />;
}
