import {ArrowTickRight} from 'App/components/icons';
import {PDF} from 'App/components/icons/files';
import {HtmlView} from 'App/components/ui/html/HtmlView';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance, getPageKey} from 'App/navigation/navigationHandle';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

/** Content of a sheet about a promotion: the gift, the conditions and how to get it. */
export const DiscountInfo = ({giftDiscount}: SheetParams['DiscountInfo']) => {
  const {name, itemId, itemPhoto, description, condition, usage, filePath} = giftDiscount;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const hide = () => dispatch(stuffActions.hideSwipeModal());
  const [initialPageKey] = useState(getPageKey);

  const openGift = (giftId: number) => {
    // Ignore a second press while the sheet closes.
    if (getPageKey() === initialPageKey) {
      getInstance()?.push('ItemView', {itemId: giftId, pageType: 'item'});
    }
    hide();
  };
  const openTerms = () => {
    hide();
    if (filePath) {
      dispatch(stuffActions.openUrl(filePath));
    }
  };
  const renderText = (text?: string, title?: string) =>
    !!text && (
      <>
        <Separator style={styles.separator} />
        {!!title && <FText style={styles.title}>{title}</FText>}
        <HtmlView
          text={text}
          fontStyle={Fonts.type.base14}
          tagsStyles={{p: styles.paragraph, a: styles.textLink}}
          inView
          containerStyle={styles.text}
          onPressLink={hide}
        />
      </>
    );

  return (
    <SheetScrollView contentContainerStyle={styles.content} testID="promoDescScreen">
      <View style={styles.gift} testID="promoDesc">
        <ImageWithErrorHandler
          source={{uri: itemPhoto}}
          style={styles.photo}
          withoutStub
          hideBackground
        />
        <FText style={styles.title}>{name}</FText>
        {!!itemId && (
          <TouchableOpacity
            style={styles.more}
            onPress={() => openGift(itemId)}
            accessibilityRole="link"
            testID="moreInfo"
          >
            <FText style={styles.link}>Подробнее</FText>
            <ArrowTickRight width={5} color={styles.link.color} />
          </TouchableOpacity>
        )}
      </View>
      {renderText(description)}
      {renderText(condition, 'Условия акции')}
      {renderText(usage, 'Как получить подарок')}
      {!!filePath && (
        <>
          <Separator style={styles.separator} />
          <TouchableOpacity style={styles.more} onPress={openTerms} accessibilityRole="link">
            <PDF width={24} height={30} />
            <FText style={styles.link}>Подробные условия</FText>
          </TouchableOpacity>
        </>
      )}
    </SheetScrollView>
  );
};

const useStyles = themed(theme => ({
  content: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 32},
  gift: {alignItems: 'center', rowGap: 8},
  photo: {width: 225, height: 225},
  title: {...Fonts.type.bold16, marginBottom: 8, color: theme.text},
  text: {paddingHorizontal: 0},
  paragraph: {marginTop: 0, marginBottom: 8},
  textLink: {...Fonts.type.base14, color: theme.accent, textDecorationLine: 'none'},
  more: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  link: {...Fonts.type.base16, color: theme.accent},
  separator: {marginVertical: 16},
}));
