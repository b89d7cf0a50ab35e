/*
 * Shows the mascot in its states, its paw and the blocks for empty screens. The faces come from
 * the list written out here, whereas the empty poses are read from the keys of emptyPoses and so
 * keep up with that object by themselves.
 */
import { Text, View } from 'react-native';
import { EmptyPoseBlock } from '../../src/ui/mascot/EmptyPoseBlock';
import { type EmptyPoseKey, emptyPoses } from '../../src/ui/mascot/emptyPoses';
import type { PemmoState } from '../../src/ui/mascot/PemmoFace';
import { PemmoPaw } from '../../src/ui/mascot/PemmoPaw';
import { PemmoSvg } from '../../src/ui/mascot/PemmoSvg';
import { themedStyles } from '../../src/ui/theme/tokens';
import { Case } from '../Case';

/**
 * The type rejects a wrong name but does not notice a missing one, so a new state has to be added
 * by hand.
 */
const STATES: PemmoState[] = ['normal', 'attend', 'surprise', 'happy', 'proud', 'tender', 'sleep'];

/**
 * Each state is drawn at 120, 40 and 22, the two small ones without their shadow. An empty pose
 * uses its key as its text too, which tells the blocks apart.
 */
export default function MascotExhibit() {
  return (
    <>
      <View style={styles.row}>
        {STATES.map((state) => (
          <View key={state} style={styles.face}>
            <PemmoSvg size={120} state={state} />
            <View style={styles.small}>
              <PemmoSvg size={40} state={state} dropShadow={false} />
              <PemmoSvg size={22} state={state} dropShadow={false} />
            </View>
            <Text style={styles.name}>{state}</Text>
          </View>
        ))}
      </View>
      <Case name="爪印">
        <PemmoPaw />
      </Case>
      {(Object.keys(emptyPoses) as EmptyPoseKey[]).map((pose) => (
        <EmptyPoseBlock
          key={pose}
          pose={pose}
          text={pose}
          sub="换个说法再找找"
          actionLabel="清空条件"
          onAction={() => {}}
        />
      ))}
    </>
  );
}

/**
 * The faces have no fixed width, so the row wraps wherever the screen ends.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.lg },
  face: { alignItems: 'center', gap: t.space.sm },
  small: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { fontSize: t.font.xs, color: t.textMuted },
}));
