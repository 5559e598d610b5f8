import type {BlockPageData} from 'App/components/blocks/useBlockPage';
import {getTransformTextStyle} from 'App/helpers/block/serverStyles';
import {useEffect} from 'react';
import type {ScreenNavigation} from './screen';

/**
 * Sets the title and subtitle of the header when the page knows them, because other screens don't
 * always pass them.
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
