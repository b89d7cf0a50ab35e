/*
 * Renders one person as a row: an initial in a circle, the name above a line of details, and a
 * role badge. All of it derives from `m` on each render.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';

interface FamRowProps {
  /** A member of the family. */
  m: { nickname?: string | null; username?: string | null; role?: string; isSelf?: boolean };
  /**
   * Left out, the row counts as not last and draws its divider.
   */
  last?: boolean;
}

/** A member of the family with the role in it. */
export function FamRow({ m, last }: FamRowProps) {
  const t = useT();
  // `||` also skips an empty nickname, so the name is never empty and the initial always exists.
  // The initial is taken by spreading, which splits by code point and doesn't cut an emoji's
  // surrogate pair in half.
  const name = m.nickname || m.username || '·';
  // Any role but `owner`, a missing one included, reads as member.
  const role = m.role === 'owner' ? t('pg.fam.owner') : t('pg.fam.member');
  return (
    <View style={[styles.row, !last && styles.divided]}>
      <View style={styles.avatar}>
        <Text style={styles.initial}>{[...name][0]}</Text>
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.sub}>
          {`${role} · ${m.isSelf ? t('pg.fam.me') : name}`}
        </Text>
      </View>
      <Text style={styles.role}>{role}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, paddingVertical: 10 },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  avatar: {
    width: 38,
    height: 38,
    borderRadius: 19,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: t.primarySoft,
  },
  initial: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.primary },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: t.font.base, fontWeight: t.weight.medium, color: t.text },
  sub: { fontSize: t.font.xs, color: t.textSub },
  role: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 999,
    fontSize: t.font.xs,
    color: t.primary,
  },
}));
