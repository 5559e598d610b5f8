import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectQuery} from 'App/store/catalog/search';
import type {ComponentType} from 'react';
import {useSubmitSearch} from './useSubmitSearch';

/** What a bar is given where its owner leaves it out. */
type SearchBarProps = {
  query?: string | null;
  onChangeText?: (text: string) => void;
  onSubmit?: (query: string) => void;
  onPressBack?: () => void;
};

type CatalogSearchProps = {
  /** Opens the list of what is found. */
  onNavigateSearch?: (q: string) => void;
};

/** Makes a search bar search the catalogue: by what stands in the search field, unless its owner takes that. */
export const SearchHOC = <Props extends object>(Bar: ComponentType<Props>) => {
  const CatalogSearchBar = (props: Props & CatalogSearchProps) => {
    const given: SearchBarProps & CatalogSearchProps = props;
    const dispatch = useAppDispatch();
    const storedQuery = useAppSelector(selectQuery);
    const query = 'query' in props ? given.query : storedQuery;
    const {submit, isSubmitting} = useSubmitSearch(given.onNavigateSearch);
    return (
      <Bar
        {...props}
        query={query}
        isSubmitting={isSubmitting}
        onChangeText={
          given.onChangeText ?? (text => dispatch(catalogActions.setSearchQuery(text.trimStart())))
        }
        onSubmit={given.onSubmit ?? (() => submit(query ?? ''))}
        onPressBack={() => given.onPressBack?.()}
      />
    );
  };
  return CatalogSearchBar;
};
