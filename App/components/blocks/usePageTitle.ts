import {getTransformTextStyle} from 'App/helpers/block/serverStyles';
import type {ScreenNavigation} from 'App/navigation/screen';
import {useEffect} from 'react';
import type {BlockPageData} from './useBlockPage';

/** The screen's header shows what its page is called by the data that it shows: an address brings no title. */
export const usePageTitle = (
  navigation: ScreenNavigation,
  {title, subtitle, subtitleStyle}: Partial<BlockPageData>,
) => {
  useEffect(() => {
    if (title) {
      navigation.setParams({
        title,
        subtitle,
        subtitleStyle: getTransformTextStyle(subtitleStyle),
      });
    }
  }, [navigation, title, subtitle, subtitleStyle]);
};
