import {useAppDispatch} from 'App/helpers/hooks/store';
import {toRecords} from 'App/helpers/server/coerce';
import {getInstance, type Params} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {FastFilters} from './FastFilters';

type FastFilterChip = {
  id?: number | string;
  name?: string;
  /** Page on the website, which opens for managers. */
  url?: string;
  /**
   * Screen of the app. Opens for users who aren't managers, and for managers if there is no `url`.
   */
  navigateTo?: string;
  navigateParams?: Params;
};

type FastFiltersBlockProps = {
  data?: FastFilterChip[];
  currentFilterPageId?: number | string;
  isManager?: boolean;
};

/** Adds the parameter that makes the website hide its own header and footer. */
const toContentOnly = (url: string) =>
  url.includes('?') ? `${url}&is_content_only=1` : `${url.replace(/\/$/, '')}/?is_content_only=1`;

export const FastFiltersBlock = (props: FastFiltersBlockProps) => {
  const {currentFilterPageId, isManager} = props;
  const dispatch = useAppDispatch();
  const open = ({url, navigateTo, navigateParams}: FastFilterChip) => {
    if (isManager && url) {
      dispatch(stuffActions.openUrl(toContentOnly(url)));
    } else if (navigateTo) {
      getInstance()?.open(navigateTo, navigateParams);
    }
  };
  return (
    <FastFilters
      data={(toRecords(props.data) ?? []) as FastFilterChip[]}
      // For managers, the chips are links to the website, so none of them is selected.
      currentFilterPageId={isManager ? undefined : currentFilterPageId}
      onPress={open}
    />
  );
};
