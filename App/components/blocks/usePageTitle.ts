import {getTransformTextStyle} from 'App/helpers/block/serverStyles';
import type {ScreenNavigation} from 'App/navigation/screen';
import {useEffect} from 'react';
import type {BlockPageData} from './useBlockPage';

/** The screen's header shows what the server has named its page. */
export const usePageTitle = (
  navigation: ScreenNavigation,
  {title, subtitle, subtitleStyle}: BlockPageData,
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
