import { type ReactNode, useContext, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Growing } from '../../ui/kit/Growing';
import { useKeptFocus } from '../../ui/kit/layerFocus';
import { ScrollTop } from '../../ui/kit/scrollTop';
import { Card } from '../../ui/page/Card';

interface TurningCardProps {
  /** Names what shows; each view begins at its top. */
  view: string;
  /** Changes with a part of the view that may take the focus along when it goes. */
  part?: unknown;
  children: ReactNode;
}

/** A card on which several views take turns. */
export function TurningCard({ view, part, children }: TurningCardProps) {
  const place = useKeptFocus(`${view} ${part}`);
  const scrollToTop = useContext(ScrollTop);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each view begins at its top
  useEffect(() => scrollToTop(), [view]);
  return (
    <Card padding="lg">
      <Growing>
        <View ref={place} tabIndex={-1} style={styles.view}>
          {children}
        </View>
      </Growing>
    </Card>
  );
}

const styles = StyleSheet.create({ view: { gap: 12, outlineWidth: 0 } });
