/*
 * Tells how things stand with the recovery code and offers to look at it or change it. The card
 * keeps no state: two facts from the parent choose one of three wordings, and both buttons only
 * call back. Without a code there are no buttons, as there is nothing to look at or replace.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { styles } from './styles';

interface CodeStateProps {
  /** What this phone keeps. */
  code: string | null;
  /** The user has written it down. */
  written: boolean;
  /**
   * False while a backup runs, when all places are taken or when offline, because a new code comes
   * with a new backup. Looking at the code stays possible.
   */
  canRenew: boolean;
  /**
   * Gets the code from the card, where it is known not to be null.
   */
  onLook: (code: string) => void;
  onRenew: () => void;
}

/** Whether there is a recovery code, and whether the user has it on paper. */
export function CodeState({ code, written, canRenew, onLook, onRenew }: CodeStateProps) {
  const t = useT();
  // The name is part of the text keys: 'codeDone' leads to 'ms.bk.codeDoneTitle' and
  // 'ms.bk.codeDoneSub', so a new state needs both texts. `written` is asked first and relies on
  // the parent never setting it without a code. Only 'codeUnwritten' is coloured as a warning.
  const state = written ? 'codeDone' : code ? 'codeUnwritten' : 'codeNone';
  return (
    <Card style={styles.card}>
      <View style={own.head}>
        <Text style={[styles.title, own.title]}>{t(`ms.bk.${state}Title`)}</Text>
        {written && <Text style={own.badge}>{t('ms.bk.codeBadge')}</Text>}
      </View>
      <Text style={[styles.text, state === 'codeUnwritten' && styles.warning]}>
        {t(`ms.bk.${state}Sub`)}
      </Text>
      <Text style={styles.text}>{t('ms.bk.codeLocalNote')}</Text>
      <Text style={styles.text}>{t('ms.bk.restoreNote')}</Text>
      {code && (
        <View style={own.actions}>
          <Button
            variant="ghost"
            flush="left"
            label={t('ms.bk.codeLook')}
            onPress={() => onLook(code)}
          />
          <Button
            variant="ghost"
            label={t('ms.bk.codeNew')}
            disabled={!canRenew}
            onPress={onRenew}
          />
        </View>
      )}
    </Card>
  );
}

const own = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: { flex: 1 },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 16,
    color: t.okText,
    backgroundColor: t.okBg,
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap' },
}));
