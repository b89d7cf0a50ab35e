/*
 * Shows the city of a shop with a button to edit it, or an input with a button to save it. The
 * text being typed stays local until it is saved; then `cards.setActCity` tidies it and writes it
 * into the draft, and it returns as the `city` prop. Nothing is sent to the server here: the city
 * is stored when the card is carried out.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { fill, useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { Input } from '../../../ui/kit/Input';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat } from '../ChatContext';

interface CityRowProps {
  id: string;
  /**
   * Null, undefined and an empty string all count as unknown.
   */
  city: string | null | undefined;
  /** The texts for a city that is known and one that isn't. */
  known: string;
  unknown: string;
}

/** In which city a shop is; the user may correct that. */
export function CityRow({ id, city, known, unknown }: CityRowProps) {
  const t = useT();
  const { cards } = useChat();
  // Null means the row is only shown; a string, even an empty one, means it is being edited.
  const [typed, setTyped] = useState<string | null>(null);

  // Saving an empty input clears the city, since `setActCity` turns blank text into null. Going
  // back to null closes the input.
  function save() {
    cards.setActCity(id, typed ?? '');
    setTyped(null);
  }

  // Compares with null on purpose: an emptied input is '', and a test for falsy values would close
  // it while the user is still typing.
  if (typed === null) {
    return (
      <View style={styles.row}>
        <Text style={styles.text}>{city ? fill(t(known), { c: city }) : t(unknown)}</Text>
        <Button
          size="sm"
          variant="ghost"
          label={t('chat.taste.cityEdit')}
          onPress={() => setTyped(city ?? '')}
        />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <View style={styles.input}>
        <Input
          size="sm"
          autoFocus
          value={typed}
          maxLength={12}
          autoComplete="off"
          autoCorrect={false}
          placeholder={t('chat.taste.cityPh')}
          accessibilityLabel={t('chat.taste.cityPh')}
          onChangeText={setTyped}
          onSubmitEditing={save}
        />
      </View>
      <Button size="sm" label={t('chat.taste.citySave')} onPress={save} />
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  text: { flexShrink: 1, fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  input: { flex: 1, minWidth: 140 },
}));
