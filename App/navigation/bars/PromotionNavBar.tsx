import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {OfferType} from 'App/api/records/catalog';
import type {ItemBadge} from 'App/api/records/item';
import {InfoCircle, Share} from 'App/components/icons';
import {PropertyLabel} from 'App/components/items/PropertyLabel';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {encodeUrl, setUrl} from 'App/helpers/navigation/links';
import {shareModal} from 'App/platform/shareModal';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {BackButton, BarButton} from './BarButton';
import {BarRow} from './BarRow';
import type {BarProps} from './bar';

const getBadgeText = ({definitions = {}}: ItemBadge) =>
  definitions.label?.value ||
  `${definitions.discountPercent?.value ?? ''} ${definitions.timer?.value ?? '00:00:00'}`;

export const RenderPromoDescription = ({titleBlockInfo, description, badge}: OfferType) => {
  const styles = useStyles();
  if (!description) {
    return null;
  }
  // The label has a coloured border and text on the page's background, so white would be invisible.
  const color = badge?.bgColor === Colors.white ? badge.textColor : badge?.bgColor;
  return (
    <View style={styles.terms}>
      <View style={styles.heading}>
        <FText style={styles.headingText}>{titleBlockInfo}</FText>
        {badge && <PropertyLabel title={getBadgeText(badge)} color={color} style={styles.badge} />}
      </View>
      <FText numberOfLines={0} style={styles.text}>
        {description}
      </FText>
    </View>
  );
};

const sharePromotion = ({shareUrl, type = ''}: Partial<OfferType>) => {
  if (!shareUrl) {
    return;
  }
  const link = setUrl(shareUrl, 'promo_share', 1);
  // Don't open the system's share sheet during automated tests.
  if (!deviceConfig.isDetox) {
    shareModal(encodeUrl(link));
  }
  logEvent('share_list', {external: {[link]: ''}, yMetrica: true});
  IvuAnalytics.promoShare(link, type);
};

export const PromotionNavBar = ({navigation, route}: BarProps) => {
  const styles = useStyles();
  const offers: OfferType[] = useAppSelector(({catalog}) => catalog.offers) ?? Constants.array;
  const [areTermsShown, setAreTermsShown] = useState(false);
  const hideTerms = () => setAreTermsShown(false);

  const share = () => {
    const {routeIndex = 0} = (route.params ?? {}) as {routeIndex?: number};
    sharePromotion(offers[routeIndex] ?? {});
  };

  return (
    <BarRow hasBorder testID="header">
      <BackButton onPress={() => navigation.goBack()} style={styles.backButton} />
      <FText style={styles.title} accessibilityRole="header">
        Акции
      </FText>
      <BarButton
        Icon={Share}
        label="Поделиться"
        onPress={share}
        style={styles.shareButton}
        testID="share"
      />
      <BarButton
        Icon={InfoCircle}
        size={24}
        label="Информация об акциях"
        onPress={() => setAreTermsShown(!areTermsShown)}
        testID="promoInfoButton"
      />
      <CustomSwipeModal
        visible={areTermsShown}
        onHideModal={hideTerms}
        showHeader
        headerTitle="Условия акций"
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={hideTerms}
      >
        <SheetScrollView showsVerticalScrollIndicator={false} testID="promoInfoScrollView">
          {offers.map((offer, index) => (
            <RenderPromoDescription key={offer.type ?? index} {...offer} />
          ))}
        </SheetScrollView>
      </CustomSwipeModal>
    </BarRow>
  );
};

const useStyles = themed(theme => ({
  backButton: {marginRight: 44},
  title: {...Fonts.type.bold16, color: theme.textStrong, flex: 1, textAlign: 'center'},
  shareButton: {marginRight: 24},
  terms: {marginHorizontal: 16, marginBottom: 24},
  heading: {flexDirection: 'row', marginBottom: 8},
  headingText: {...Fonts.type.bold16, color: theme.textStrong, flexShrink: 1, marginRight: 14},
  text: {...Fonts.type.base14, color: theme.textStrong},
  badge: {marginTop: 3},
}));
