/*
 * Shows the offer carousel as text links, with icons and as a row of category tiles, with one
 * `openUrl` handler for them all.
 */
import {FastOfferCarousel} from 'App/components/home/FastOfferCarousel';
import {Constants} from 'App/config/Constants';
import {iosAction} from '../helpers/action';
import {categoryTiles, getHomeSample} from '../helpers/homeSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'FastOfferCarousel'} satisfies StoryFile;

const openUrl = iosAction('link');
/**
 * The labels differ but the address is the same, so a link can't be identified by its address
 * here.
 */
const links = ['Акции', 'Новинки', 'Скидки', 'Хиты'].map(label => ({
  label,
  link: `${Constants.domainName}/hit/`,
}));

export const Colorful = () => <FastOfferCarousel items={links} openUrl={openUrl} />;
export const Dark = Colorful;
export const WithIcons = () => (
  <FastOfferCarousel
    {...getHomeSample('LinkIcons')}
    openUrl={openUrl}
    imageStyle={{width: 60, height: 60}}
  />
);
/**
 * Renames the tile fields to those of an offer: `name` becomes `label` and `src` becomes
 * `image_src`.
 */
export const Scrolling = () => (
  <FastOfferCarousel
    title="Категории"
    items={categoryTiles.map(({name, src, url}) => ({label: name, image_src: src, url}))}
    openUrl={openUrl}
    offerStyle={{width: 70}}
  />
);
