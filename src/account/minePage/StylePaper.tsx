/*
 * Turns a typed wish into a new palette for the app. The trimmed text goes through fetchStyleSpec
 * and validateStyleSpec, and the palette key that comes out is handed to the theme, whose palette
 * then colours the dot and names itself below the button. Every other outcome ends as a text key
 * in note.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { isUnauthorized } from '../../core/net/apiError';
import { textOf, useT } from '../../i18n/i18n';
import { BigBtn } from '../../ui/kit/BigBtn';
import { Input } from '../../ui/kit/Input';
import { textStyles } from '../../ui/listing/textStyles';
import { PagePaper } from '../../ui/page/PagePaper';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { fetchStyleSpec, validateStyleSpec } from '../style';

interface StylePaperProps {
  open: boolean;
  onClose: () => void;
}

/** Gives the app the colours that fit a sentence, until it is started again. */
export function StylePaper({ open, onClose }: StylePaperProps) {
  const t = useT();
  const { palette, setPaletteKey } = useTheme();
  const [text, setText] = useState('');
  const [busy, setBusy] = useState(false);
  const [note, setNote] = useState('');
  const [applied, setApplied] = useState(false);

  // Runs from both the keyboard's submit and the button.
  async function apply() {
    const wish = text.trim();
    // Counted after trimming, so " a " is one character and ends here without a request.
    if (wish.length < 2) return setNote('pg.mine.styleTooShort');
    setBusy(true);
    setNote('');
    // The last result goes before the new request, so an old colour never stands beside a new
    // failure.
    setApplied(false);
    try {
      const spec = validateStyleSpec(await fetchStyleSpec(wish));
      // A fallback spec passes here too: its colour is applied and the fallback note is shown
      // along with it.
      if (spec) {
        setApplied(true);
        setPaletteKey(spec.paletteKey);
      }
      if (!spec) setNote('pg.mine.styleUnclear');
      else if (spec.fallback) setNote('pg.mine.styleFallback');
    } catch (error) {
      // An expired login gets its own text, as trying again wouldn't help there.
      setNote(isUnauthorized(error) ? 'pg.mine.styleExpired' : 'pg.mine.styleNetwork');
    } finally {
      // Runs after success and failure alike; without it the input would stay locked.
      setBusy(false);
    }
  }

  return (
    <PagePaper open={open} onClose={onClose} title={t('pg.mine.styleTitle')}>
      <Input
        accessibilityLabel={t('pg.mine.styleRow')}
        placeholder={t('pg.mine.stylePlaceholder')}
        maxLength={60}
        editable={!busy}
        value={text}
        onChangeText={setText}
        onSubmitEditing={apply}
      />
      <BigBtn label={t('pg.mine.tryIt')} loading={busy} onPress={apply} />
      {note !== '' && (
        <Text accessibilityLiveRegion="polite" style={textStyles.foot}>
          {t(note)}
        </Text>
      )}
      {applied && (
        <View accessibilityLiveRegion="polite" style={styles.applied}>
          <View style={[styles.colour, { backgroundColor: palette.primary }]} />
          <Text style={textStyles.text}>{t('pg.mine.appliedPrefix') + textOf(palette.name)}</Text>
        </View>
      )}
    </PagePaper>
  );
}

const styles = themedStyles((t) => ({
  applied: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: t.space.sm,
  },
  colour: { width: 14, height: 14, borderRadius: 7 },
}));
