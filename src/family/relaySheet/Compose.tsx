/*
 * Draws the form for a note and keeps no draft of its own. Typing or choosing an addressee reports
 * just the changed field through onChange, and the caller has to merge it and pass the new draft
 * back in. The same writes object locks the fields during a save and feeds the foot of the form.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Chip } from '../../ui/kit/Chip';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { MemberChips } from '../MemberChips';

export interface NoteDraft {
  /**
   * Held as typed, with spaces at the ends; trimming happens here only to see whether anything was
   * written, so '  ' can't be saved.
   */
  text: string;
  /** Null addresses everybody. */
  to: number | null;
}

interface ComposeProps {
  draft: NoteDraft;
  members: readonly FamilyMember[];
  writes: SheetWrites;
  onChange: (changes: Partial<NoteDraft>) => void;
  onCancel: () => void;
  onSave: () => void;
}

/**
 * Limits the text as typed, so spaces at the ends count too.
 */
const LONGEST = 300;

/** Writes a note for everybody or for one member. */
export function Compose({ draft, members, writes, onChange, onCancel, onSave }: ComposeProps) {
  const t = useT();
  const online = useOnline();
  // Keeps the draft from changing while it is being saved. FormFoot isn't given this flag: it gets
  // writes itself, and its disabled covers being offline or having no text.
  const locked = !online || writes.busy;
  return (
    <>
      <FormField
        multiline
        accessibilityLabel={t('ms.relay.composeOpen')}
        placeholder={t('ms.relay.placeholder')}
        value={draft.text}
        onChangeText={(text) => onChange({ text })}
        maxLength={LONGEST}
        editable={!locked}
      />
      <Text style={styles.label}>{t('ms.relay.toWho')}</Text>
      <View style={styles.chips}>
        <Chip
          label={t('ms.relay.toAll')}
          on={draft.to === null}
          disabled={locked}
          onPress={() => onChange({ to: null })}
        />
        <MemberChips
          members={members}
          chosen={draft.to}
          labelOf={(name) => fill(t('ms.relay.toOne'), { name })}
          disabled={locked}
          onPick={(to) => onChange({ to })}
        />
      </View>
      <Text style={textStyles.text}>{t('ms.relay.composeHint2')}</Text>
      <FormFoot
        writes={writes}
        cancel={t('ms.relay.cancel')}
        onCancel={onCancel}
        save={t('ms.relay.draft')}
        saving={t('ms.relay.saving')}
        onSave={onSave}
        disabled={!online || !draft.text.trim()}
      />
    </>
  );
}

/**
 * Chips wrap onto further lines, so a larger family still fits.
 */
const styles = themedStyles((t) => ({
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
