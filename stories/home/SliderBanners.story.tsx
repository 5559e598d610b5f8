/*
 * Shows the banner slider in each of its sample layouts, chosen by `type`. The same carousel
 * banners feed them all, so the differences come from the layout, the heading and the few fields
 * that a story adds.
 */
import {SliderBanners} from 'App/components/banners/SliderBanners';
import {getHomeSample} from '../helpers/homeSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'SliderBanners'} satisfies StoryFile;

/**
 * The first banner gets a long title and the rest a short one, so one slider shows both lengths.
 */
const data = getHomeSample('MainCarousel').banners.map((banner, index) => ({
  ...banner,
  title: index ? 'Новинки недели' : 'Всё для уютного дома: мебель, свечи и декор со скидкой',
  statistics: {views: 860, rating: 4.7},
}));
/**
 * Drops the statistics by destructuring. Inspiration is the one story that passes `data` with
 * them.
 */
const plain = data.map(({statistics: _statistics, ...banner}) => banner);

export const Small = () => (
  <SliderBanners type="SliderSmallBanners" data={plain} title="Идеи" moreUrl="/new/" />
);
export const SmallSquare = () => <SliderBanners type="SliderSmallSquareBanners" data={plain} />;
export const BigSquare = () => <SliderBanners type="SliderBigSquareBanners" data={plain} />;
export const Medium = () => <SliderBanners type="SliderMediumBanners" data={plain} />;
export const Big = () => <SliderBanners type="SliderBigBanners" data={plain} />;
export const News = () => <SliderBanners type="News" data={plain} title="Новости" />;
export const Inspiration = () => (
  <SliderBanners type="InspirationWidget" data={data} title="Вдохновение" />
);
export const Vertical = () => <SliderBanners type="VerticalCarousel" data={plain} />;
export const Video = () => (
  <SliderBanners
    type="SliderVideo"
    data={plain.map(banner => ({...banner, youtubeId: 'M7lc1UVf-VE'}))}
    title="Видеообзоры"
  />
);
