import {logEvent} from 'App/analytics/logEvent';
import {SliderBanners} from 'App/components/banners/SliderBanners';
import {HomeCategories} from 'App/components/home/HomeCategories';
import type {CategoryTile} from 'App/components/home/HomeCategory';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {stuffActions} from 'App/store/stuff';
import type {CatalogBlockProps} from './catalogBlocks';
import {OffersBlock} from './OffersBlock';

export const CategoriesBlock = ({block}: CatalogBlockProps<'Categories'>) => {
  const dispatch = useAppDispatch();
  const open = ({name, url}: CategoryTile) => {
    logEvent('search_hint', {external: {how: 'category', what: name}});
    if (url) {
      dispatch(stuffActions.openUrl(toAbsoluteLink(url), {fullUrlPath: url}));
    }
  };
  return <HomeCategories categories={block.data.items} onCategoryPress={open} />;
};

export const TrademarksBlock = (props: CatalogBlockProps<'Trademarks'>) => {
  const {items, title, view_all_url} = props.block.data;
  return (
    <SliderBanners
      type="Trademarks"
      data={items.map(item => ({...item, title: item.name, imageSrc: item.src}))}
      title={title}
      moreUrl={view_all_url}
      categoryId={0}
      isVisible={props.isVisible}
    />
  );
};

export const PromotionsBlock = ({block}: CatalogBlockProps<'Offers'>) => (
  <OffersBlock data={block.data.items} title={block.data.title} moreUrl={block.data.view_all_url} />
);
