import { useEffect, useState } from 'react';
import { fetchFamilyMe } from '../family/service';

/** As read last: a form that opens again looks at once as it did before. */
let known = false;

/** Whether the family records foreign money; no while that can't be read. */
export function useForeignMoney(): boolean {
  const [on, setOn] = useState(known);
  useEffect(() => {
    fetchFamilyMe().then(
      ({ features }) => {
        known = features.multi_currency === true;
        setOn(known);
      },
      () => {},
    );
  }, []);
  return on;
}
