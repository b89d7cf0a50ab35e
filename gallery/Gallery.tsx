/*
 * Shows one exhibit chosen by the address, or a list of links when none fits. The exhibit files
 * are gathered by a glob into a map from bare file name to lazy component, so
 * './exhibits/button.tsx' answers to ?show=button and its code is loaded when it is first drawn.
 * The links lead back here with a new query.
 */
import { type ComponentType, lazy, Suspense } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useTheme } from '../src/ui/theme/ThemeProvider';
import { themedStyles } from '../src/ui/theme/tokens';

/**
 * lazy needs a module with a default export, so an exhibit has to export its component that way.
 */
type Module = { default: ComponentType };

/** Every file of exhibits/ is an exhibit, named after the file. */
const exhibits = new Map(
  Object.entries(import.meta.glob<Module>('./exhibits/*.tsx')).map(([file, load]) => [
    file.replace(/^.*\/(.*)\.tsx$/, '$1'),
    lazy(load),
  ]),
);

export function Gallery({ query }: { query: URLSearchParams }) {
  const { palette } = useTheme();
  const name = query.get('show') ?? '';
  // A missing or unknown name gives undefined, and the list of contents is shown instead.
  const Exhibit = exhibits.get(name);
  return (
    <ScrollView
      style={{ backgroundColor: palette.bg }}
      contentContainerStyle={[styles.page, { minHeight: '100%' }]}
    >
      {Exhibit ? (
        <Suspense>
          <Exhibit />
        </Suspense>
      ) : (
        <Contents />
      )}
    </ScrollView>
  );
}

/**
 * Each query is appended to ?show=<name>, which is why the filled ones begin with an ampersand.
 * The last look of button leads to ?show=button&dark=1&lang=en.
 */
const LOOKS = [
  { look: '亮', query: '' },
  { look: '暗', query: '&dark=1' },
  { look: 'Light', query: '&lang=en' },
  { look: 'Dark', query: '&dark=1&lang=en' },
];

function Contents() {
  return [...exhibits.keys()].map((name) => (
    <View key={name} style={styles.row}>
      <Text style={styles.name}>{name}</Text>
      {LOOKS.map(({ look, query }) => (
        <Text
          key={look}
          accessibilityRole="link"
          onPress={() => location.assign(`?show=${name}${query}`)}
          style={styles.link}
        >
          {look}
        </Text>
      ))}
    </View>
  ));
}

const styles = themedStyles((t) => ({
  page: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    padding: t.space.lg,
    gap: t.space.lg,
  },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: t.space.lg },
  name: { flex: 1, fontSize: t.font.md, color: t.text },
  link: { fontSize: t.font.md, color: t.primary },
}));
