/*
 * Presents the invite code of a new group, with a button to copy it and one to go on into the
 * group. The text below the code names the expected number of people if one was given. Copying
 * reports back in two ways: success changes the button's label, failure shows a toast.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { copyText } from '../../platform/share';
import { Button } from '../../ui/kit/Button';
import { toast } from '../../ui/kit/toast';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import type { createGroup } from './service';

/**
 * Derived from what createGroup resolves to, so a change there shows up here as a type error. The
 * import is for types alone and loads nothing at run time.
 */
export type NewGroup = Awaited<ReturnType<typeof createGroup>>;

/** The code of a group that was just founded. */
export function Founded({ group, onEnter }: { group: NewGroup; onEnter: () => void }) {
  const t = useT();
  // Isn't set back, so the button keeps saying that the code was copied for as long as this stays
  // mounted.
  const [copied, setCopied] = useState(false);
  const { invite_code: code, expected_people: people } = group;

  // copyText tells by its result whether it worked. If it didn't, the code above the buttons is
  // selectable and can still be copied by hand.
  async function copy() {
    if (await copyText(code)) setCopied(true);
    else toast(t('ms.grp.copyFail'), { tone: 'error' });
  }

  // A missing number of people, or 0, leads to the sentence without a number.
  return (
    <>
      <View style={styles.box}>
        <Text style={textStyles.text}>{t('ms.grp.fieldCode')}</Text>
        <Text selectable style={styles.code}>
          {code}
        </Text>
        <Text style={textStyles.text}>
          {people ? fill(t('ms.grp.successSub'), { n: people }) : t('ms.grp.successSubNoPeople')}
        </Text>
      </View>
      <View style={styles.buttons}>
        <Button
          variant="secondary"
          size="lg"
          label={t(copied ? 'ms.grp.copied' : 'ms.grp.copyCode')}
          onPress={copy}
          beside
        />
        <Button size="lg" label={t('ms.grp.enterGroup')} onPress={onEnter} beside />
      </View>
    </>
  );
}

/**
 * The code is set large, in a monospaced font with wide spacing, which makes it easier to read out
 * or copy by eye.
 */
const styles = themedStyles((t) => ({
  box: {
    alignItems: 'center',
    gap: t.space.xs,
    padding: t.space.lg,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: 12,
  },
  code: {
    fontFamily: t.font.mono,
    fontSize: 28,
    lineHeight: 36,
    letterSpacing: 3,
    color: t.text,
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
