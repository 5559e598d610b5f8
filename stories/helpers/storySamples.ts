import type {BannerRecord} from 'App/api/records/banner';
import {getStoryGroups, homeAnswers} from 'App/fixtures/answers/home';

const PAGE = 4;

export const storyGroups = getStoryGroups();

/** The pages of one group of stories. */
export const getStoryPages = ({params}: BannerRecord): BannerRecord[] => {
  const place = params?.placeId ?? 0;
  return homeAnswers.getBanners(undefined, PAGE, place)[PAGE]?.[place]?.banners ?? [];
};
