import {descriptions} from 'App/fixtures/shop/descriptions';
import {findSampleItem} from 'App/fixtures/shop/items';
import type {getDescriptionPage as getPage} from './getDescriptionPage';

/** The sample shop has no website, so this function generates the description pages. */
export const getDescriptionPage: typeof getPage = ({serverUrl, itemSid, isDarkMode}) => {
  const item = findSampleItem('sid', itemSid);
  if (!item) {
    return {uri: `${serverUrl}/product-description/${itemSid}/`};
  }
  // All variants of an item share the description of the first one.
  const {picture} = findSampleItem('id', item.variantIds[0]) ?? item;
  const [background, color] = isDarkMode ? ['#1b1d23', '#fff'] : ['#fff', '#1b1d23'];
  return {
    html: `<!doctype html><html lang="ru"><meta charset="utf-8">
      <meta name="viewport" content="width=device-width">
      <style>body {font: 14px/20px system-ui, sans-serif; background: ${background}; color: ${color}}</style>
      ${descriptions[picture]}`,
  };
};
