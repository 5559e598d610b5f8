import type {BlockPageData} from 'App/components/blocks/useBlockPage';
import {getTransformTextStyle} from 'App/helpers/block/serverStyles';
import {useEffect} from 'react';
import type {ScreenNavigation} from './screen';

/** Names a page in its header by the data that it shows: after a reload no opener has given it a title. */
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
