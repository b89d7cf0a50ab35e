/*
 * Frames a list that scrolls within a limited height, between a fixed head with a link to close it
 * and an optional foot, and supplies the rows for it. Neither part holds state: the caller decides
 * what is selected, handles each press and takes the panel away on onClose.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { styles as fields } from '../../ledger/entryForm/styles';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { IcLink } from '../kit/IcLink';

interface PanelProps {
  title: string;
  onClose: () => void;
  /** Stands between the head and the list. */
  search?: ReactNode;
  /**
   * Stands outside the scroll view, so it stays in sight however long the list is.
   */
  foot?: ReactNode;
  children: ReactNode;
}

/** A list to choose from that opens inside the card. */
export function Panel({ title, onClose, search, foot, children }: PanelProps) {
  const t = useT();
  // Inside a card that scrolls itself, Android needs nestedScrollEnabled for the list to move on
  // its own. With keyboardShouldPersistTaps set to handled, a tap on a row counts at once while
  // the keyboard is up, instead of only closing it.
  return (
    <View style={styles.panel}>
      <View style={fields.head}>
        <Text style={fields.title}>{title}</Text>
        <IcLink onPress={onClose}>{t('cf.record.collapse')}</IcLink>
      </View>
      {search}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        nestedScrollEnabled
        style={[styles.list, fadedEdges.foot]}
        contentContainerStyle={styles.rows}
      >
        {children}
      </ScrollView>
      {foot}
    </View>
  );
}

interface PanelRowProps {
  label: string;
  /**
   * An empty string is left out just like a missing value.
   */
  value?: string;
  selected: boolean;
  /** For what belongs to the row above. */
  indented?: boolean;
  disabled: boolean;
  onPress: () => void;
}

export function PanelRow({ label, value, selected, indented, disabled, onPress }: PanelRowProps) {
  return (
    <PressableScale
      accessibilityState={{ selected, disabled }}
      disabled={disabled}
      onPress={onPress}
      ripple={false}
      style={[styles.row, indented && styles.indented, selected && styles.selected]}
      pressedStyle={styles.pressed}
    >
      <Text style={[styles.label, selected && styles.labelSelected]}>{label}</Text>
      {value ? <Text style={styles.value}>{value}</Text> : null}
    </PressableScale>
  );
}

/**
 * The bottom padding of rows equals the height of the fade, so the last row can be scrolled clear
 * of it. The negative margin of list cancels the side padding of row: labels line up with the
 * title while the tint of a selected row reaches further out. At 240 the list shows at most six
 * rows of the minimum height of 40.
 */
const styles = themedStyles((t) => ({
  panel: {
    gap: t.space.sm,
    padding: t.space.md,
    borderRadius: 12,
    backgroundColor: t.bg,
  },
  rows: { paddingBottom: FADE },
  list: { maxHeight: 240, marginHorizontal: -t.space.sm },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: t.space.md,
    minHeight: 40,
    paddingHorizontal: t.space.sm,
    paddingVertical: t.space.xs,
    borderRadius: t.radius,
  },
  indented: { paddingLeft: t.space.xl },
  selected: { backgroundColor: t.primarySoft },
  pressed: { backgroundColor: t.pressBg },
  label: { flexShrink: 1, fontSize: t.font.base, color: t.text },
  labelSelected: { fontWeight: t.weight.semibold, color: t.primary },
  value: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: t.font.sm,
    color: t.textSub,
  },
}));
