import {toList, toText} from 'App/helpers/server/answers';

type Keyed = {id?: number | string; sid?: number | string};

/** For `keySelector`: look at article numbers in place of ids. */
const BY_SID = 1;

/** The records whose id holds the query, with the id cut into pieces so that the match can be marked. */
export const getSplitedTextInObject = <Entry extends Keyed>(
  entries: Entry[] | null | undefined,
  query: string | number,
  keySelector?: number,
): (Entry & {textArray: string[]})[] => {
  const wanted = String(query);
  return toList(entries).flatMap(entry => {
    const key = toText(keySelector === BY_SID ? entry.sid : entry.id);
    const start = key.indexOf(wanted);
    if (start < 0) {
      return [];
    }
    const rest = key.slice(start + wanted.length);
    const textArray = key === wanted ? ['', wanted] : [key.slice(0, start), wanted, rest];
    return [{...entry, textArray}];
  });
};
