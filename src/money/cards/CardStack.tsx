/*
 * Draws the top credit card on a stack and moves it when the next one is called up. The parent
 * owns the order: a tap calls back, the parent sets the leaving flag, waits for the exported leave
 * time and then passes another top card. That card's id is the key of the moving wrapper, so a new
 * card mounts a new wrapper, which starts below and eases into place.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CreditCard } from '../../../contract/money';
import { money } from '../../core/money';
import { listed, useT } from '../../i18n/i18n';
import { EaseTo } from '../../ui/kit/EaseTo';
import type { Look } from '../../ui/kit/look';
import { PressableScale } from '../../ui/kit/PressableScale';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { BellMark } from './BellMark';
import { dayOfMonthText } from './cardFacts';
import { ledgerOf } from './ledgerOf';

/** So long the top card takes to leave. */
export const LEAVE_MS = 100;
/**
 * Used for arriving; leaving has its own, shorter time, which the parent waits for too.
 */
const COME_MS = 180;

interface CardStackProps {
  top: CreditCard;
  /** How many cards there are. */
  count: number;
  /** The top card makes room for the next one. */
  leaving: boolean;
  /**
   * Not called with fewer than two cards, as the press is disabled then.
   */
  onNext: () => void;
}

/** The cards in a stack; a tap brings up the next one. */
export function CardStack({ top, count, leaving, onNext }: CardStackProps) {
  const t = useT();
  const { dark } = useTheme();
  const ledger = ledgerOf(dark);
  const muted = { color: ledger.muted };
  const ink = { color: ledger.ink };
  // Shared by the sheets behind; the face has its own colours.
  const paper = { borderColor: ledger.line, backgroundColor: ledger.surface };
  // The sheets behind are bare decoration and stop at two: 2 cards show one, 3 or 30 show two. The
  // third is drawn first so that the second and then the face lie over it.
  return (
    <View style={styles.stack}>
      {count > 2 && <View style={[styles.behind, paper, styles.third]} />}
      {count > 1 && <View style={[styles.behind, paper, styles.second]} />}
      <Turned key={top.id} leaving={leaving}>
        <PressableScale
          accessibilityLabel={listed(top.name, `${count}${t('sh.card.cardsUnit', count)}`)}
          accessibilityState={{ disabled: count < 2 }}
          disabled={count < 2}
          onPress={onNext}
          ripple={false}
          style={[styles.face, { borderColor: ledger.cardLine, backgroundColor: ledger.cardBg }]}
        >
          <View style={[styles.watermark, { opacity: dark ? 0.13 : 0.075 }]}>
            <PemmoSvg size={168} animate={false} dropShadow={false} />
          </View>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.small, styles.first, muted]}>
              {top.bank || t('sh.card.noBank')}
            </Text>
            <Text style={[styles.small, muted]}>{t('sh.card.title')}</Text>
          </View>
          <View style={styles.line}>
            <BellMark />
            <Text numberOfLines={2} style={[styles.name, ink]}>
              {top.name}
            </Text>
          </View>
          <View style={styles.line}>
            <Text style={[styles.small, styles.first, muted]}>
              {`${t('sh.card.limit')} ${money(top.credit_limit)}`}
            </Text>
            <Text style={[styles.small, muted]}>
              {`${t('sh.card.repayDay')} ${dayOfMonthText(top.repay_day)}`}
            </Text>
          </View>
        </PressableScale>
      </Turned>
    </View>
  );
}

/**
 * Where a leaving card goes: 8 up and faded out.
 */
const ABOVE: Look = { opacity: 0, translateY: -8 };
/**
 * Where a new card starts, 8 below its place and unseen.
 */
const BELOW: Look = { opacity: 0, translateY: 8 };
/**
 * Sets nothing, so neither the offset nor the fading of the other looks is asked for.
 */
const HERE: Look = {};

/** Comes from below, and leaves upwards. */
function Turned({ leaving, children }: { leaving: boolean; children: ReactNode }) {
  // The first render has to be below, otherwise there would be no way to travel.
  const [look, setLook] = useState(BELOW);
  // Runs after the first render and once per mount. Without the key on the wrapper, the second
  // card would appear in place without coming from below.
  useEffect(() => setLook(HERE), []);
  return (
    <EaseTo look={leaving ? ABOVE : look} duration={leaving ? LEAVE_MS : COME_MS}>
      {children}
    </EaseTo>
  );
}

/**
 * The sheets behind are absolute and fill the stack, so its height comes from the face alone:
 * 317.2 wide gives 317.2 / 1.586 = 200 high. Their offsets and opposite turns let the edges show.
 * The face clips the watermark, which reaches 12 past its right edge.
 */
const styles = themedStyles((t) => ({
  stack: { marginVertical: t.space.sm, marginHorizontal: t.space.xs },
  behind: {
    position: 'absolute',
    inset: 0,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: t.radiusCard,
  },
  second: { opacity: 0.55, transform: [{ translateY: 9 }, { rotate: '1.4deg' }] },
  third: { opacity: 0.3, transform: [{ translateY: 17 }, { rotate: '-1.8deg' }] },
  face: {
    aspectRatio: 1.586,
    justifyContent: 'space-between',
    gap: t.space.md,
    padding: t.space.lg + 4,
    borderWidth: 1,
    borderRadius: t.radiusCard,
    overflow: 'hidden',
    transform: [{ rotate: '-1.2deg' }],
  },
  watermark: { position: 'absolute', right: -12, bottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  first: { flex: 1 },
  small: { fontSize: t.font.base, lineHeight: 19 },
  name: { flex: 1, fontSize: t.font.xl, lineHeight: 27, fontWeight: t.weight.semibold },
}));
