/*
 * Turns a reading into what a card shows: its data through the function given as children, a
 * loading sign, or the error in words.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { messageOf } from '../../core/net/apiError';
import type { Reading } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { Loading } from '../../ui/page/Loading';
import { themedStyles } from '../../ui/theme/tokens';

interface AnsweredProps<T> {
  reading: Reading<T>;
  children: (data: T) => ReactNode;
}

/** What a card has read, or why it couldn't: whoever wants it again asks again. */
export function Answered<T>({ reading: { data, error }, children }: AnsweredProps<T>) {
  const t = useT();
  // Only undefined means nothing was read, so null, zero or an empty list still go to children.
  // Data also wins over an error when both are there.
  if (data !== undefined) return children(data);
  if (!error) return <Loading />;
  return (
    <Text accessibilityRole="alert" style={styles.error}>
      {messageOf(error, t('ms.card.loadFailed'))}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  error: { fontSize: t.font.base, lineHeight: 20, color: t.expense },
}));
