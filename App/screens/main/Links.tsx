import {FastOfferCarousel} from 'App/components/home/FastOfferCarousel';
import {useHasRowHeadings} from 'App/components/home/Heading';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {StyleSheet} from 'react-native';
import type {HomeBlockProps} from './homeBlocks';

/** Row of shortcuts, categories or links to social networks. */
export const Links = ({block}: HomeBlockProps<'LinkIcons' | 'SocialMedia' | 'Categories'>) => {
  const {type} = block;
  const {items, title} = block.data;
  const usualTitle = type === 'SocialMedia' ? 'Мы в соцсетях' : '';
  const dispatch = useAppDispatch();
  const hasRowHeadings = useHasRowHeadings();
  return (
    <FastOfferCarousel
      items={items}
      type={type}
      title={title ?? usualTitle}
      openUrl={link => dispatch(stuffActions.openUrl(link))}
      hideBackground={type === 'SocialMedia'}
      imageStyle={type !== 'Categories' && styles.icon}
      offerStyle={type === 'Categories' && styles.category}
      style={type === 'SocialMedia' && hasRowHeadings && styles.apart}
    />
  );
};

const styles = StyleSheet.create({
  icon: {width: 60, height: 60},
  category: {width: 70},
  apart: {marginTop: 16},
});
