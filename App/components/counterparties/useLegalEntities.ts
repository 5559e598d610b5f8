import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {daDataActions, type LegalEntityCategory} from 'App/store/daData';

/** Shorter names would match half of the register. */
const SHORTEST_NAME = 3;

/**
 * Searches for companies or banks by name or number. Never returns the results of an earlier text.
 */
export const useLegalEntities = (
  category: LegalEntityCategory,
  text: string,
  {shortest = SHORTEST_NAME} = {},
) => {
  const dispatch = useAppDispatch();
  // Remove the spaces from a tax number or a bank code, but not from a name such as "24 7".
  const searchText = /^[\d\s]{7,}$/.test(text) ? text.replace(/\s/g, '') : text.trim();
  const isSearch = searchText.length >= shortest;
  const load = () => dispatch(daDataActions.getLegalEntitiesRequest(searchText, category));
  const {data, isCurrent, isLoading, hasFailed} = useQuery(
    useAppSelector(({daData}) => daData[category]),
    searchText,
    load,
    isSearch,
  );
  return {
    /** Whether the text is long enough to search for. */
    isSearch,
    /** Undefined until the results for this text have arrived. */
    found: isSearch && isCurrent && !isLoading ? data : undefined,
    hasFailed: isSearch && hasFailed,
    load,
  };
};
