import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { fill, useT } from '../../../i18n/i18n';
import { modelUpdate } from '../../../platform/modelUpdate';
import { themedStyles } from '../../../ui/theme/tokens';

/** How the model is with which she answers on the phone; a number is the part of it that has come. */
type Model = 'unknown' | 'missing' | 'stale' | 'ok' | number;

/** Says who answers while the phone's own model isn't there, or an older one is. */
export function ModelLine() {
  const t = useT();
  const [model, setModel] = useState<Model>('unknown');

  useEffect(() => {
    if (!modelUpdate()) return;
    let end = () => {};
    let gone = false;
    async function watch() {
      const models = await import('../../../understand/models/languageModels');
      if (gone) return;
      end = models.onModelProgress(({ kind, bytes, total }) => {
        if (kind === 'persona' && total > 0) setModel(Math.round((bytes / total) * 100));
      });
      const state = await models.personaModelState();
      // A download that runs tells more.
      if (!gone) setModel((known) => (known === 'unknown' ? state : known));
    }
    watch().catch(() => {});
    return () => {
      gone = true;
      end();
    };
  }, []);

  const text =
    typeof model === 'number'
      ? model < 100 && fill(t('chat.model.downloading'), { p: model })
      : (model === 'missing' && t('chat.model.missing')) ||
        (model === 'stale' && t('chat.model.update'));
  return text ? <Text style={styles.line}>{text}</Text> : null;
}

const styles = themedStyles((t) => ({
  line: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
