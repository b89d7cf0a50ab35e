/*
 * Draws the settings: look, touch and sound, information about the app, and the logout. Theme,
 * language and feedback preferences are read and changed through their own hooks and setters,
 * while whatever concerns the rest of the app goes out through the callbacks. The number of rows
 * on the closed card is written by hand: four for the look, one for touch, four about the app and
 * one for the logout make 10, and a waiting version adds the row that applies it. Adding a row
 * here means changing that number as well.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { setFeedbackPref, useFeedbackPrefs } from '../../core/feedback';
import { BUNDLE_VERSION } from '../../core/net/client';
import type { Destination } from '../../core/places';
import { setLocale, useLocale, useT } from '../../i18n/i18n';
import { canPlayCue } from '../../platform/cueSound';
import { applyOtaNow } from '../../platform/ota';
import { Chip } from '../../ui/kit/Chip';
import { textStyles } from '../../ui/listing/textStyles';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { MineRow } from '../MineRow';
import { RowGroup } from '../RowGroup';

export interface SettingsDrawerProps {
  mode: 'simple' | 'trad';
  onToggleMode: () => void;
  onOpen: (to: Destination) => void;
  onReGuide: () => void;
  /**
   * Opens the style paper, which belongs to the page and not to this drawer.
   */
  onStyle: () => void;
  onLogout: () => void;
  /** The version of the app that waits to be taken over. */
  newVersion: string | null | undefined;
}

/** How many rows the drawer has. */
export const settingsCount = ({ newVersion }: Pick<SettingsDrawerProps, 'newVersion'>) =>
  newVersion ? 11 : 10;

/**
 * Each entry is at once a mode of the theme and the end of a text key, so a new one also needs its
 * text under `pg.mine.`.
 */
const MODES = ['system', 'light', 'dark'] as const;

/** How the app looks, feels and is left. */
export function SettingsDrawer(props: SettingsDrawerProps) {
  const t = useT();
  const locale = useLocale();
  const theme = useTheme();
  const { haptics, sound } = useFeedbackPrefs();
  const { newVersion, onOpen } = props;
  // Where no cue can be played the sound chip is disabled and a hint says why, but the stored
  // preference is still shown as it is.
  const hasSound = canPlayCue();
  const color = theme.palette.primary;

  // The rows for mode and language show the present state and switch to the other one when
  // pressed. The version row closes its group only while no update waits; otherwise the row that
  // applies the update comes after it and takes over `last`.
  return (
    <>
      <RowGroup title={t('pg.mine.grp.setLook')}>
        <MineRow
          name={t('pg.mine.modeLabel')}
          value={t(props.mode === 'simple' ? 'pg.mine.modeSimple' : 'pg.mine.modeTrad')}
          onPress={props.onToggleMode}
        />
        <PillRow label={t('pg.mine.brightness')}>
          {MODES.map((mode) => (
            <Chip
              key={mode}
              label={t(`pg.mine.${mode}`)}
              on={mode === theme.mode}
              color={color}
              onPress={() => theme.setMode(mode)}
            />
          ))}
        </PillRow>
        <MineRow
          name={t('pg.mine.lang')}
          value={t(locale === 'zh' ? 'pg.mine.langZh' : 'pg.mine.langEn')}
          onPress={() => setLocale(locale === 'zh' ? 'en' : 'zh')}
        />
        <MineRow name={t('pg.mine.styleRow')} onPress={props.onStyle} last />
      </RowGroup>
      <RowGroup title={t('pg.mine.grp.setTouch')}>
        <PillRow label={t('pg.mine.hapticsTitle')} last>
          <Chip
            label={t('pg.mine.vibrate')}
            on={haptics}
            color={color}
            onPress={() => setFeedbackPref({ haptics: !haptics })}
          />
          <Chip
            label={t('pg.mine.sound')}
            on={sound}
            color={color}
            disabled={!hasSound}
            onPress={() => setFeedbackPref({ sound: !sound })}
          />
        </PillRow>
        {!hasSound && <Text style={styles.hint}>{t('pg.mine.noSoundHint')}</Text>}
      </RowGroup>
      <RowGroup title={t('pg.mine.grp.setAbout')}>
        <MineRow
          name={t('pg.mine.reguide')}
          sub={t('pg.mine.reguideHint')}
          onPress={props.onReGuide}
        />
        <MineRow
          name={t('pg.mine.feedback')}
          sub={t('pg.mine.feedbackHint')}
          onPress={() => onOpen('feedback')}
        />
        <MineRow name={t('pg.mine.whatsNew')} onPress={() => onOpen('whatsnew')} />
        <MineRow name={t('pg.mine.bundleVersion')} value={BUNDLE_VERSION} last={!newVersion} />
        {newVersion && (
          <MineRow name={t('pg.mine.otaApply')} value={newVersion} onPress={applyOtaNow} last />
        )}
      </RowGroup>
      <RowGroup title={t('pg.mine.grp.setDanger')}>
        <MineRow name={t('pg.mine.logout')} onPress={props.onLogout} danger last />
      </RowGroup>
      <Text style={textStyles.foot}>{t('pg.mine.settingsFoot')}</Text>
    </>
  );
}

interface PillRowProps {
  label: string;
  children: ReactNode;
  /**
   * Leaves out the dividing line, for the row that ends its group.
   */
  last?: boolean;
}

/**
 * A row that holds several chips and can't be pressed itself. The group role with its label ties
 * the chips to what they set, since a chip's own name, such as that of a brightness, doesn't tell.
 */
const PillRow = ({ label, children, last }: PillRowProps) => (
  <View role="group" aria-label={label} style={[styles.row, !last && styles.divided]}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.pills}>{children}</View>
  </View>
);

/**
 * Both the row and its pills may wrap, so with long labels or large type the chips move to a
 * further line and aren't cut off.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.sm,
    minHeight: 52,
    paddingVertical: t.space.sm,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  label: { fontSize: t.font.md, lineHeight: 21, color: t.text },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  hint: { paddingBottom: t.space.sm, fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
}));
