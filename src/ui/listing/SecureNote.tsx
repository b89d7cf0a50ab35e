import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { canSecure } from '../../platform/secureScreen';
import { useSecureScreen } from '../kit/useSecureScreen';
import { textStyles } from './textStyles';

/** Keeps screenshots off the window while it is drawn, and says so where that works. */
export function SecureNote({ text }: { text?: string }) {
  const t = useT();
  useSecureScreen(true);
  return canSecure() && <Text style={textStyles.foot}>{text ?? t('ms.set.secureNote')}</Text>;
}
