import type {ComponentType} from 'react';
import {useSearchText} from './useSearchText';
import {useSubmitSearch} from './useSubmitSearch';

/** Props that `SearchHOC` provides if the parent doesn't pass them. */
type SearchBarProps = {
  query?: string | null;
  onChangeText?: (text: string) => void;
  onSubmit?: (query: string) => void;
  onPressBack?: () => void;
};

type CatalogSearchProps = {
  /** Opens the list of search results. */
  onNavigateSearch?: (q: string) => void;
};

/**
 * Connects a search bar to the catalogue search. Props that the parent passes, such as `query` or
 * `onSubmit`, take precedence.
 */
export const SearchHOC = <Props extends object>(Bar: ComponentType<Props>) => {
  const CatalogSearchBar = (props: Props & CatalogSearchProps) => {
    const parentProps: SearchBarProps & CatalogSearchProps = props;
    const {query: typed, change, save} = useSearchText();
    const query = 'query' in props ? parentProps.query : typed;
    const {submit, isSubmitting, cancel} = useSubmitSearch(parentProps.onNavigateSearch);
    const changeText = (text: string) => {
      cancel();
      change(text.trimStart());
    };
    const submitText = () => {
      save();
      submit(query ?? '');
    };
    return (
      <Bar
        {...props}
        query={query}
        isSubmitting={isSubmitting}
        onChangeText={parentProps.onChangeText ?? changeText}
        onSubmit={parentProps.onSubmit ?? submitText}
        // Pass a function even if the parent doesn't. Otherwise, the back button would close the
        // screen.
        onPressBack={() => parentProps.onPressBack?.()}
      />
    );
  };
  return CatalogSearchBar;
};
