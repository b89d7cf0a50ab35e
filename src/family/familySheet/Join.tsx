/*
 * Takes an invite code in a foldable card and hands it to the caller through the sheet's shared
 * writes. The button and the keyboard's submit key both run the same check, which stops a blank
 * code before a write begins. While a write is busy, field and button are locked.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { FormField } from '../../ui/kit/FormField';
import { themedStyles } from '../../ui/theme/tokens';
import { Fold } from './Fold';

interface JoinProps {
  /** That of the link which brought the user here. */
  initialCode: string;
  writes: SheetWrites;
  onJoin: (code: string) => void;
}

/** For somebody who was given the invite code of another family. */
export function Join({ initialCode, writes, onJoin }: JoinProps) {
  const t = useT();
  // initialCode just seeds the field; from then on the typed text counts. It is kept outside the
  // Fold, so closing the card doesn't lose it.
  const [code, setCode] = useState(initialCode);
  const [missing, setMissing] = useState(false);

  // Spaces around a pasted code are cut: " AB12 " goes out as "AB12". Spaces alone leave nothing,
  // which sets the error and ends here without calling onJoin.
  function join() {
    const typed = code.trim();
    setMissing(!typed);
    if (typed) writes.begin(() => onJoin(typed));
  }

  return (
    <Fold
      startsOpen={initialCode !== ''}
      title={t('ms.fam.joinGroupTitle')}
      hint={t('ms.fam.joinGroupHint')}
    >
      <View style={styles.row}>
        <FormField
          accessibilityLabel={t('ms.fam.joinPlaceholder')}
          placeholder={t('ms.fam.joinPlaceholder')}
          value={code}
          onChangeText={(text) => {
            // Typing takes the error away at once; the next attempt to join decides about it anew.
            setCode(text);
            setMissing(false);
          }}
          error={missing ? t('ms.fam.codeRequired') : undefined}
          autoCapitalize="none"
          autoCorrect={false}
          maxLength={32}
          editable={!writes.busy}
          onSubmitEditing={join}
          style={styles.field}
        />
        <Button
          label={t('ms.fam.join')}
          disabled={writes.busy}
          onPress={join}
          style={styles.join}
        />
      </View>
    </Fold>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: t.space.sm, padding: t.space.lg },
  field: { flex: 1 },
  // As high as the field, without what is said under that.
  join: { minHeight: 44 },
}));
