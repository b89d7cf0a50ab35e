import { useState } from 'react';
import { joined } from '../../core/joined';
import { t } from '../../i18n/i18n';

/** The key of what is wrong with each field; empty when nothing is. */
export type Mistakes<Fields> = { [Name in keyof Fields]?: string };

type TextField<Fields> = {
  [Name in keyof Fields]: Fields[Name] extends string ? Name : never;
}[keyof Fields];

/**
 * What the user has filled into a form. `check` marks what `mistakesIn` finds and tells whether all is
 * well; a mark goes when its field is changed.
 */
export function useForm<Fields extends object>(
  start: Fields | (() => Fields),
  mistakesIn: (fields: Fields) => Mistakes<Fields> = () => ({}),
) {
  const [fields, setFields] = useState(start);
  const [mistakes, setMistakes] = useState<Mistakes<Fields>>({});

  function change(changes: Partial<Fields>) {
    setFields((now) => ({ ...now, ...changes }));
    setMistakes((now) => {
      const left = { ...now };
      for (const name of Object.keys(changes)) delete left[name as keyof Fields];
      return left;
    });
  }

  return {
    fields,
    change,
    /** For a text field of the form. */
    text(name: TextField<Fields>) {
      const mistake = mistakes[name];
      return {
        value: fields[name] as string,
        onChangeText: (text: string) => change({ [name]: text } as Partial<Fields>),
        error: mistake && t(mistake),
      };
    },
    mistakes,
    check(): boolean {
      const found = mistakesIn(fields);
      setMistakes(found);
      return Object.values(found).every((mistake) => !mistake);
    },
  };
}

/**
 * The form of a thing that others may change too. It begins with what it holds; another state of the thing,
 * such as a refusal brings, is taken over around what the user has typed.
 */
export function useFormOf<Thing, Fields extends object>(
  thing: Thing,
  fieldsOf: (thing: Thing) => Fields,
  mistakesIn?: (fields: Fields) => Mistakes<Fields>,
) {
  const form = useForm(() => fieldsOf(thing), mistakesIn);
  const [before, setBefore] = useState({ thing });
  if (thing !== before.thing) {
    setBefore({ thing });
    form.change(joined(fieldsOf(before.thing), form.fields, fieldsOf(thing)).thing);
  }
  return form;
}
