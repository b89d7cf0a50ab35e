/*
 * Keeps a parsed shop with savePlaceMemory after the user has confirmed its name and, if they
 * like, its stars and city. The form seeds both views of ConfirmCard, which checks the name and
 * then calls store. The quote takes no part in the form and is stored as it was parsed. The city
 * can be seen and typed in the fields view alone.
 */
import { Text } from 'react-native';
import type { ParsedPlace } from '../../../contract/intent';
import { useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { savePlaceMemory } from '../../memory/cards';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

/**
 * All three are text: stars is '' for no rating, otherwise a digit from STARS.
 */
interface PlaceForm {
  name: string;
  city: string;
  stars: string;
}

/**
 * Text, not numbers, so that a parsed rating of 4, kept in the form as '4', equals its chip's
 * value.
 */
const STARS = ['1', '2', '3', '4', '5'];

const mistakesIn = ({ name }: PlaceForm): Mistakes<PlaceForm> =>
  name.trim() ? {} : { name: 'cf.place.nameRequired' };

interface PlaceConfirmCardProps extends ConfirmHost {
  /** Read once: another shop is another card. */
  initial: ParsedPlace;
}

/** Keeps a shop in mind, with how it was. */
export function PlaceConfirmCard({ initial, ...host }: PlaceConfirmCardProps) {
  const t = useT();
  const text = (name: string) => t(`cf.place.${name}`);
  // The city starts blank, and left so it is stored as null.
  const form = useForm<PlaceForm>(
    { name: initial.shop_name, city: '', stars: String(initial.rating ?? '') },
    mistakesIn,
  );
  const { name, city, stars } = form.fields;

  // The service answers a refusal with ok false, so it is turned into an error here; otherwise
  // write in ConfirmCard would go on to the receipt. Blank stars give Number('') = 0 and so a null
  // rating, while '4' gives 4.
  async function store() {
    const { ok, warn } = await savePlaceMemory({
      shop_name: name.trim(),
      shop_city: city.trim() || null,
      rating: Number(stars) || null,
      quote: initial.quote,
    });
    if (!ok) throw new Error(warn ? serverText(warn) : text('saveFailed'));
  }

  return (
    <ConfirmCard
      {...host}
      icon="heart"
      text={text}
      labels={{ cancel: t('cf.common.cancel'), edit: t('cf.common.edit'), save: text('saveBtn') }}
      form={form}
      cue="success"
      store={store}
      glance={
        <>
          <Text style={styles.name}>{name.trim()}</Text>
          {stars !== '' && <Text style={styles.sum}>{'★'.repeat(Number(stars))}</Text>}
          <Text style={styles.consequence}>{text('consequence')}</Text>
        </>
      }
      fields={(editable) => (
        <>
          <FormField
            {...form.text('name')}
            label={text('nameLabel')}
            placeholder={text('namePlaceholder')}
            maxLength={40}
            editable={editable}
          />
          <ChipField
            label={text('starsLabel')}
            choices={STARS.map((value) => ({ value, label: '★'.repeat(Number(value)) }))}
            value={stars}
            onChange={(chosen) => form.change({ stars: chosen })}
            disabled={!editable}
          />
          <FormField
            {...form.text('city')}
            label={text('cityLabel')}
            maxLength={20}
            editable={editable}
          />
        </>
      )}
    />
  );
}
