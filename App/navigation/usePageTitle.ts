import type {BlockPageData} from 'App/components/blocks/useBlockPage';
import {getTransformTextStyle} from 'App/helpers/block/serverStyles';
import {useEffect} from 'react';
import type {ScreenNavigation} from './screen';

/**
 * Sets the header's title from the data of the page, because after a reload, no other screen has
 * passed a title.
 */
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
