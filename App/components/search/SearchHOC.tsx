import type {ComponentType} from 'react';
import {useSearchText} from './useSearchText';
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
    const {query: typed, change, save} = useSearchText();
    const query = 'query' in props ? given.query : typed;
    const {submit, isSubmitting, cancel} = useSubmitSearch(given.onNavigateSearch);
    const typeOn = (text: string) => {
      cancel();
      change(text.trimStart());
    };
    const searchNow = () => {
      save();
      submit(query ?? '');
    };
    return (
      <Bar
        {...props}
        query={query}
        isSubmitting={isSubmitting}
        onChangeText={given.onChangeText ?? typeOn}
        onSubmit={given.onSubmit ?? searchNow}
        onPressBack={() => given.onPressBack?.()}
      />
    );
  };
  return CatalogSearchBar;
};
