/*
 * Draws a list of choices in a `FootPanel`, with an optional head above it and a cancel row below.
 * A press on a choice gives the tap cue and hands the item's key to the owner through `onPick`;
 * the cancel row and the panel itself go to `onClose`. No state is held here, so the sheet stays
 * open after either call until the owner changes `visible`.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { feedback } from '../../core/feedback';
import { useT } from '../../i18n/i18n';
import { themedStyles, tokens } from '../theme/tokens';
import { FootPanel } from './FootPanel';
import { Icon, type IconName } from './Icon';
import { PressableScale } from './PressableScale';

export interface ActionSheetItem {
  /** Unique in the list; what `onPick` receives. */
  key: string;
  label: string;
  icon?: IconName;
  /**
   * Colours the icon and the label like an expense; the press itself is no different.
   */
  danger?: boolean;
  /**
   * Dims the row and is passed on both as the lock on presses and as the spoken state.
   */
  disabled?: boolean;
}

interface ActionSheetProps {
  visible: boolean;
  items: readonly ActionSheetItem[];
  /** A choice was made; the owner turns `visible` off. */
  onPick: (key: string) => void;
  onClose: () => void;
  /**
   * Without a title the whole head is left out, and the panel is labelled with the text of the
   * cancel row instead.
   */
  title?: string;
  /**
   * Sits inside the head, so it shows only together with a title.
   */
  subtitle?: string;
  cancelLabel?: string;
}

/** A list of choices that rises over everything. */
export function ActionSheet(props: ActionSheetProps) {
  const t = useT();
  const {
    visible,
    items,
    onPick,
    onClose,
    title,
    subtitle,
    cancelLabel = t('ms.kit.cancel'),
  } = props;
  return (
    <FootPanel
      visible={visible}
      label={title ?? cancelLabel}
      closeLabel={t('ms.sheet.close')}
      onClose={onClose}
    >
      {title ? (
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
        </View>
      ) : null}
      <ScrollView bounces={false} style={styles.list}>
        {items.map((item, index) => (
          <ActionRow key={item.key} item={item} first={index === 0} onPick={onPick} />
        ))}
      </ScrollView>
      <PressableScale ripple={false} onPress={onClose} style={[styles.row, styles.cancel]}>
        <Text style={styles.cancelLabel}>{cancelLabel}</Text>
      </PressableScale>
    </FootPanel>
  );
}

interface ActionRowProps {
  item: ActionSheetItem;
  /**
   * The first row draws no line above itself; three rows have two lines between them.
   */
  first: boolean;
  onPick: (key: string) => void;
}

function ActionRow({ item, first, onPick }: ActionRowProps) {
  const { key, label, icon, danger, disabled } = item;

  function pick() {
    feedback('tap');
    onPick(key);
  }

  return (
    <PressableScale
      ripple={false}
      disabled={disabled}
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      onPress={pick}
      style={[styles.row, !first && styles.divided, disabled && styles.disabled]}
    >
      {icon && <Icon name={icon} size={20} color={danger ? tokens.expense : tokens.textSub} />}
      <Text style={[styles.label, danger && styles.danger]}>{label}</Text>
    </PressableScale>
  );
}

/**
 * The list is at most 380 high: seven rows of the least height 52 take 364 and fit, an eighth
 * makes 416 and the list scrolls. The cancel row stands outside the `ScrollView` and so doesn't
 * scroll away with the choices.
 */
const styles = themedStyles((t) => ({
  head: {
    gap: t.space.xs,
    padding: t.space.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: t.line,
  },
  title: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.text },
  subtitle: { fontSize: t.font.sm, color: t.textSub },
  list: { flexGrow: 0, flexShrink: 1, maxHeight: 380 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 52,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
  },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  disabled: { opacity: t.opacity.disabled },
  label: { flex: 1, fontSize: t.font.md, color: t.text },
  danger: { color: t.expense },
  cancel: {
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  cancelLabel: { fontSize: t.font.md, color: t.textSub },
}));
