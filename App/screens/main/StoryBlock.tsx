import {CarouselStories} from 'App/components/stories/CarouselStories';
import {GROUPS_PLACE, useStoryBanners} from 'App/components/stories/storyBanners';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId} from 'App/store/location';
import {useEffect, useEffectEvent} from 'react';
import type {BlockProps} from './homeBlocks';
import {NoBlock} from './NoBlock';

/** The row of stories. They come apart from the page: for each city, and with each refresh that finds none. */
export const StoryBlock = ({block, isVisible}: BlockProps<'Story'>) => {
  const {banners: groups, isKnown, load} = useStoryBanners(GROUPS_PLACE);
  const cityId = useAppSelector(getSelectedCityId);
  const isMissing = groups.length === 0;

  const ask = useEffectEvent(() => {
    if (cityId) {
      load();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another city or a refreshed page may have some
  useEffect(() => ask(), [cityId, block, isMissing]);

  return isMissing && isKnown ? (
    <NoBlock />
  ) : (
    <CarouselStories title={block.data?.title} groups={groups} isVisible={isVisible} />
  );
};
