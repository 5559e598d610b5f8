/*
 * Provides story groups and the banners that belong to a story's place.
 */
import type {BannerRecord} from 'App/api/records/banner';
import {getStoryGroups, homeResponses} from 'App/fixtures/responses/home';

const PAGE = 4;

export const storyGroups = getStoryGroups();

/**
 * A banner without `placeId` uses place 0; an unknown place gives an empty list.
 */
export const getStoryPages = ({params}: BannerRecord): BannerRecord[] => {
  const placeId = params?.placeId ?? 0;
  return homeResponses.getBanners(undefined, PAGE, placeId)[PAGE]?.[placeId]?.banners ?? [];
};
