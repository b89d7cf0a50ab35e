/*
 * Shows the settled part of the profile in one card: the two names, then two lists of lines, then
 * the day of the last change. It changes nothing itself; each edit link passes the name of its
 * editor to `onEdit`, and the parent opens it. The only state is in `ListBlock`, where each list
 * remembers whether it is unfolded.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { RelationProfile } from '../../../contract/memory';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { EditLink } from './EditLink';
import type { EditorName } from './EditorProps';

interface AgreedProps {
  profile: RelationProfile;
  disabled: boolean;
  onEdit: (editor: EditorName) => void;
}

/** What the user has settled: the names, and the lines that she must not cross. */
export function Agreed({ profile, disabled, onEdit }: AgreedProps) {
  const t = useT();
  const { selfCall, partnerCall, bottoms, taboos, updated_at } = profile;
  // Pairs of text key and name, so that both rows are drawn by the same code. `as const` keeps the
  // keys as literal types instead of plain strings. An empty name is replaced by a subdued
  // placeholder text when drawn.
  const names = [
    ['ms.rel.sheCalls', selfCall],
    ['ms.rel.youCall', partnerCall],
  ] as const;
  return (
    <Card>
      <Text style={textStyles.text}>{t('ms.rel.s1note')}</Text>
      <View style={styles.part}>
        <View style={styles.names}>
          {names.map(([label, name]) => (
            <View key={label} style={styles.name}>
              <Text style={styles.label}>{t(label)}</Text>
              <Text style={[styles.text, !name && styles.empty]}>
                {name || t('ms.rel.emptyName')}
              </Text>
            </View>
          ))}
        </View>
        <EditLink of={t('ms.rel.namesTitle')} disabled={disabled} onPress={() => onEdit('names')} />
      </View>
      <ListBlock
        title={t('ms.rel.bottomTitle')}
        lines={bottoms}
        disabled={disabled}
        onEdit={() => onEdit('bottoms')}
      />
      <ListBlock
        title={t('ms.rel.tabooTitle')}
        lines={taboos}
        disabled={disabled}
        onEdit={() => onEdit('taboos')}
      />
      {updated_at && (
        <Text style={styles.updated}>{t('ms.rel.updatedAt') + dayOf(updated_at)}</Text>
      )}
    </Card>
  );
}

/**
 * Cuts the day off the front of the time: '2026-03-05 21:14:00' gives '2026-03-05'. The text is
 * never parsed as a date, so the phone's time zone can't shift the day. Anything that doesn't
 * start with such a day is shown whole.
 */
const dayOf = (time: string) => /^\d{4}-\d{2}-\d{2}/.exec(time)?.[0] ?? time;

/** More are folded away. */
const FIRST = 3;

interface ListBlockProps {
  title: string;
  lines: readonly string[];
  disabled: boolean;
  onEdit: () => void;
}

/**
 * Draws a title with its edit link, then the first lines or all of them, or a placeholder text
 * when there are none.
 */
function ListBlock({ title, lines, disabled, onEdit }: ListBlockProps) {
  const t = useT();
  // Separate for each block, so unfolding one list leaves the other as it was.
  const [open, setOpen] = useState(false);
  // Five lines leave 5 - 3 = 2 hidden, and the button offers two more. With three or fewer the
  // result is 0 or negative and there is no button. The number doesn't depend on `open`, so the
  // button stays after unfolding and can fold the list again.
  const hidden = lines.length - FIRST;
  return (
    <View style={styles.block}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <EditLink of={title} disabled={disabled} onPress={onEdit} />
      </View>
      {lines.length === 0 && (
        <Text style={[styles.text, styles.empty]}>{t('ms.rel.emptyList')}</Text>
      )}
      {lines.slice(0, open ? undefined : FIRST).map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two may be the same, and they hold no state
        <View key={`${index} ${line}`} style={styles.line}>
          <Text style={styles.bullet}>•</Text>
          <Text style={styles.text}>{line}</Text>
        </View>
      ))}
      {hidden > 0 && (
        <Button
          variant="ghost"
          size="sm"
          flush="left"
          label={
            open
              ? t('ms.rel.foldLess')
              : t('ms.rel.morePrefix') + hidden + t('ms.rel.moreSuffix', hidden)
          }
          onPress={() => setOpen(!open)}
          style={styles.fold}
        />
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  part: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingVertical: t.space.md,
  },
  names: { flex: 1, gap: t.space.sm },
  name: { flexDirection: 'row', gap: t.space.md },
  label: { minWidth: 64, fontSize: t.font.md, lineHeight: 22, color: t.textSub },
  text: { flexShrink: 1, fontSize: t.font.md, lineHeight: 22, color: t.text },
  line: { flexDirection: 'row', gap: t.space.sm },
  bullet: { fontSize: t.font.base, lineHeight: 22, color: t.primary },
  empty: { color: t.textSub },
  block: {
    paddingVertical: t.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  fold: { alignSelf: 'flex-start' },
  updated: { paddingTop: t.space.sm, fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
}));
