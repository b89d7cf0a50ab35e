/*
 * Lays out the settings as a card of rows, followed by the call switches, the privacy switches and
 * the logout button. Mode, navigation, guide and logout are handed to the parent through
 * callbacks, while the language is read and set here directly. The page keeps no state of its own.
 */
import { ScrollView } from 'react-native';
import type { Destination } from '../core/places';
import { type Locale, setLocale, useLocale, useT } from '../i18n/i18n';
import { Button } from '../ui/kit/Button';
import { Card } from '../ui/page/Card';
import { SetRow } from '../ui/page/SetRow';
import { shellStyles } from '../ui/page/shellStyles';
import { CallSwitches } from './CallSwitches';
import { PrivacySwitches } from './PrivacySwitches';

interface Props {
  /**
   * Owned by the parent: a press only calls `onToggleMode`, and the row shows the other mode once
   * this prop changes.
   */
  mode: 'simple' | 'trad';
  onToggleMode: () => void;
  /** Opens a page or a sheet by its key. */
  onOpen: (to: Destination) => void;
  /** Shows the guide for newcomers again. */
  onReGuide: () => void;
  /**
   * Called straight from the button's press; this page asks nothing beforehand.
   */
  onLogout: () => void;
}

/** The page of the user's own settings. */
export function MinePage({ mode, onToggleMode, onOpen, onReGuide, onLogout }: Props) {
  const t = useT();
  const locale = useLocale();
  // The row shows the current language and a press sets this one: with "zh" on screen it is "en",
  // and with "en" it is "zh".
  const otherLocale: Locale = locale === 'zh' ? 'en' : 'zh';
  return (
    <ScrollView contentContainerStyle={shellStyles.page}>
      <Card>
        <SetRow
          label={t('pg.mine.modeLabel')}
          value={t(mode === 'simple' ? 'pg.mine.modeSimple' : 'pg.mine.modeTrad')}
          onPress={onToggleMode}
        />
        <SetRow
          label={t('pg.mine.lang')}
          value={t(locale === 'zh' ? 'pg.mine.langZh' : 'pg.mine.langEn')}
          onPress={() => setLocale(otherLocale)}
        />
        <SetRow label={t('pg.mine.notes')} value="" onPress={() => onOpen('notes')} />
        <SetRow label={t('pg.mine.contract')} value="" onPress={() => onOpen('contract')} />
        <SetRow
          label={t('pg.mine.feedback')}
          value={t('pg.mine.feedbackHint')}
          onPress={() => onOpen('feedback')}
        />
        <SetRow label={t('pg.mine.reguide')} value={t('pg.mine.reguideHint')} onPress={onReGuide} />
        <SetRow label={t('ms.pin.title')} value="" onPress={() => onOpen('pin')} />
        <SetRow label={t('ms.legal.title')} value="" onPress={() => onOpen('legal')} last />
      </Card>
      <CallSwitches />
      <PrivacySwitches />
      <Button block variant="danger" label={t('pg.mine.logout')} onPress={onLogout} />
    </ScrollView>
  );
}
