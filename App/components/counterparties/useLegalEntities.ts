import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {daDataActions, type LegalEntityCategory} from 'App/store/daData';
import {hasFailedFor} from 'App/store/query';

/** Fewer letters of a name would find half the register. */
const SHORTEST_NAME = 3;

/** The companies or banks that a text names. What another text has found doesn't pass for an answer. */
export const useLegalEntities = (
  category: LegalEntityCategory,
  text: string,
  {shortest = SHORTEST_NAME} = {},
) => {
  const dispatch = useAppDispatch();
  // A tax number or a bank's code is written in groups; "24 7" is a name.
  const query = /^[\d\s]{7,}$/.test(text) ? text.replace(/\s/g, '') : text.trim();
  const result = useAppSelector(({daData}) => daData[category]);
  const isSearch = query.length >= shortest;
  const load = () => dispatch(daDataActions.getLegalEntitiesRequest(query, category));
  useQueryLoader(result, query, load, isSearch);
  return {
    isSearch,
    /** Undefined until the answer has come. */
    found: isSearch && !result.pendingKey && result.loadedKey === query ? result.data : undefined,
    hasFailed: isSearch && hasFailedFor(result, query),
    retry: load,
  };
};
