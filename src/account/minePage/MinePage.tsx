/*
 * Puts together the page with its six drawers, the search and the overlay in which a drawer opens.
 * The state that several parts need is kept here: the phone's permissions and the push preferences
 * feed the card's count, the open drawer and the settings report alike. A word in the search
 * replaces door and cards with results, while the overlay and the style paper stay mounted beside
 * them. Two drawers have components of their own; the others are drawn from their groups of
 * places.
 */
import { useContext, useState } from 'react';
import { Text } from 'react-native';
import type { HomeSummary } from '../../../contract/ledger';
import { useFeedbackPrefs } from '../../core/feedback';
import { useRead } from '../../core/net/useRead';
import type { Destination } from '../../core/places';
import { fetchFamilyMe } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { pendingOtaVersion } from '../../platform/ota';
import { LayerHeader } from '../../ui/kit/LayerHeader';
import { Overlay } from '../../ui/kit/Overlay';
import { Rise } from '../../ui/kit/Rise';
import { ScrollTop } from '../../ui/kit/scrollTop';
import { textStyles } from '../../ui/listing/textStyles';
import { PageScroll } from '../../ui/page/PageScroll';
import { AlertsDrawer, alertsCount } from './AlertsDrawer';
import { DrawerCard } from './DrawerCard';
import { type Drawer, MINE_DRAWERS, rowsOf } from './drawers';
import { FamilyDoor } from './FamilyDoor';
import { Head } from './Head';
import { Places } from './Places';
import { SearchResults } from './SearchResults';
import { SettingsDrawer, type SettingsDrawerProps, settingsCount } from './SettingsDrawer';
import { StylePaper } from './StylePaper';
import { usePhone } from './usePhone';
import { usePushPrefs } from './usePushPrefs';
import { useSettingsReport } from './useSettingsReport';

interface MinePageProps
  extends Pick<SettingsDrawerProps, 'mode' | 'onToggleMode' | 'onOpen' | 'onReGuide' | 'onLogout'> {
  /** The home's figures; null until there are any. */
  data: HomeSummary | null;
  /**
   * Handed on to the push preferences, which call it once the server has taken a change.
   */
  onChanged: () => void;
}

/** The way to everything that the app has, in six drawers, and all of its switches. */
export const MinePage = (props: MinePageProps) => (
  <PageScroll>
    <Cabinet {...props} />
  </PageScroll>
);

/**
 * A component of its own because a context is read from above: one that is set inside PageScroll
 * reaches a child of it, but wouldn't reach MinePage. `shell` holds the mode and the callbacks
 * that are passed through to the settings drawer.
 */
function Cabinet({ data, onChanged, ...shell }: MinePageProps) {
  const t = useT();
  const scrollToTop = useContext(ScrollTop);
  // Holds the key only; the drawer itself is looked up on each render, and null finds none, which
  // closes the overlay.
  const [open, setOpen] = useState<Drawer['key'] | null>(null);
  const [styling, setStyling] = useState(false);
  /** What is looked for; null while the search is closed. */
  const [query, setQuery] = useState<string | null>(null);
  const family = useRead(fetchFamilyMe);
  // Read once here for both the count and the drawer, so that the card's number agrees with the
  // rows inside.
  const newVersion = useRead(pendingOtaVersion).data;
  const phone = usePhone();
  const push = usePushPrefs(data, onChanged);
  // Where the phone can't take calls, undefined is reported and not false, which would read as
  // switched off.
  useSettingsReport(useFeedbackPrefs(), push.prefs, phone.callable ? phone.calls : undefined);

  const drawer = MINE_DRAWERS.find(({ key }) => key === open);
  // Undefined while the search is closed and empty for blanks alone; both are falsy and leave the
  // cards in place.
  const word = query?.trim();
  // Whoever can't be told to be the owner is shown as a member.
  const isOwner = family.loading ? undefined : family.data?.role === 'owner';

  // The alerts and settings drawers write their rows out by hand, so each brings its own count.
  // The rest are counted from the rows they list.
  function countOf(each: Drawer) {
    if (each.key === 'perm') return alertsCount(phone);
    if (each.key === 'settings') return settingsCount({ newVersion });
    return rowsOf(each).length;
  }

  function closeDrawer() {
    // While the drawer still covers it.
    scrollToTop();
    // Comes after the scrolling, so the jump to the top happens out of sight.
    setOpen(null);
  }

  // Door and cards rise one after another: the door has index 1, the first card 2. Without data
  // the number of people counts as 0, so the alerts drawer uses the wording for someone alone. The
  // style paper lies outside the overlay, as its open state is separate from the drawer's.
  return (
    <>
      <Head
        days={data?.daysTogether.on ? data.daysTogether.days : 0}
        query={query}
        onChange={setQuery}
      />
      {word ? (
        <SearchResults word={word} onOpen={shell.onOpen} />
      ) : (
        <>
          <Rise index={1}>
            <FamilyDoor summary={data} isOwner={isOwner} onPress={() => shell.onOpen('family')} />
          </Rise>
          {MINE_DRAWERS.map((each, index) => (
            <Rise key={each.key} index={2 + index}>
              <DrawerCard drawer={each} count={countOf(each)} onPress={() => setOpen(each.key)} />
            </Rise>
          ))}
          <Text style={textStyles.foot}>{t('pg.mine.foot')}</Text>
        </>
      )}
      <Overlay
        side="page"
        open={drawer !== undefined}
        onClose={closeDrawer}
        label={drawer ? t(drawer.title) : ''}
      >
        {drawer && (
          <>
            <LayerHeader
              title={t(drawer.title)}
              subtitle={t(drawer.scene)}
              back={{ label: t('ms.kit.back'), onPress: closeDrawer }}
            />
            <PageScroll>
              {drawer.key === 'perm' ? (
                <AlertsDrawer
                  phone={phone}
                  push={push}
                  solo={(data?.family.member_count ?? 0) <= 1}
                />
              ) : drawer.key === 'settings' ? (
                <SettingsDrawer
                  {...shell}
                  newVersion={newVersion}
                  onStyle={() => setStyling(true)}
                />
              ) : (
                <PlacesDrawer drawer={drawer} onOpen={shell.onOpen} />
              )}
            </PageScroll>
          </>
        )}
      </Overlay>
      <StylePaper open={styling} onClose={() => setStyling(false)} />
    </>
  );
}

/**
 * Only some drawers open with a note; for the others the lookup gives undefined and no line is
 * drawn.
 */
const NOTES: Partial<Record<Drawer['key'], string>> = {
  her: 'pg.mine.pageNoteHer',
  files: 'pg.mine.pageNoteData',
};

interface PlacesDrawerProps {
  drawer: Drawer;
  onOpen: (to: Destination) => void;
}

/**
 * Draws a drawer from its data alone, so a place added to a group shows up here without a change.
 * Each group's heading carries its number of rows.
 */
function PlacesDrawer({ drawer, onOpen }: PlacesDrawerProps) {
  const t = useT();
  const note = NOTES[drawer.key];
  return (
    <>
      {note && <Text style={textStyles.text}>{t(note)}</Text>}
      {drawer.groups.map(({ title, rows }) => (
        <Places key={title} title={`${t(title)} · ${rows.length}`} rows={rows} onOpen={onOpen} />
      ))}
      <Text style={textStyles.foot}>{t('pg.mine.foot')}</Text>
    </>
  );
}
