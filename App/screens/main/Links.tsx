import {FastOfferCarousel} from 'App/components/home/FastOfferCarousel';
import {useHasRowHeadings} from 'App/components/home/Heading';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {StyleSheet} from 'react-native';
import type {HomeBlockProps} from './homeBlocks';

export const Links = ({block}: HomeBlockProps<'LinkIcons' | 'SocialMedia' | 'Categories'>) => {
  const {type} = block;
  const {items, title} = block.data;
  const isSocialMedia = type === 'SocialMedia';
  const isCategories = type === 'Categories';
  const defaultTitle = isSocialMedia ? 'Мы в соцсетях' : '';
  const dispatch = useAppDispatch();
  const hasRowHeadings = useHasRowHeadings();
  return (
    <FastOfferCarousel
      items={items}
      type={type}
      title={title ?? defaultTitle}
      openUrl={link => dispatch(stuffActions.openUrl(link))}
      hideBackground={isSocialMedia}
      imageStyle={!isCategories && styles.icon}
      offerStyle={isCategories && styles.category}
      style={isSocialMedia && hasRowHeadings && styles.apart}
    />
  );
};

const styles = StyleSheet.create({
  icon: {width: 60, height: 60},
  category: {width: 70},
  apart: {marginTop: 16},
});
