/*
 * Shows a pressable title row in a card and puts the children under it while the card is open. The
 * open state lives here and is flipped by each press, so a parent chooses just how the card
 * starts. Each child that renders something gets its own frame with a line above it.
 */
import { Children, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Growing } from '../../ui/kit/Growing';
import { Pocket } from '../../ui/kit/Pocket';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { themedStyles } from '../../ui/theme/tokens';

interface FoldProps {
  title: string;
  hint?: string;
  danger?: boolean;
  startsOpen?: boolean;
  children: ReactNode;
}

/** A card whose title shows and hides the rest of it; a line divides its parts. */
export function Fold({ title, hint, danger, startsOpen = false, children }: FoldProps) {
  // startsOpen is read on mount alone; a later change of the prop neither folds nor unfolds the
  // card.
  const [open, setOpen] = useState(startsOpen);
  // Closing unmounts the parts, so state that has to outlive it belongs above Fold, as Join does
  // with its code. A child that is false or null is dropped before the frame, so a failed
  // condition leaves no bare line.
  return (
    <Growing>
      <Pocket stitch={false}>
        <ChoiceRow
          inCard
          label={title}
          hint={hint}
          danger={danger}
          expanded={open}
          onPress={() => setOpen(!open)}
        />
        {open && Children.map(children, (part) => part && <View style={styles.part}>{part}</View>)}
      </Pocket>
    </Growing>
  );
}

const styles = themedStyles((t) => ({
  part: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
}));
