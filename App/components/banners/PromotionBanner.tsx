import type {PromotionRecord} from 'App/api/records/catalog';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {TimeDelay} from 'App/config/TimeDelay';
import {getDateDiff} from 'App/helpers/dates/timestamps';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Fragment, useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

type PromotionBannerProps = {
  banner: PromotionRecord;
  /** Type that analytics reports for the page behind the promotion's link. */
  pageType?: string;
  /** Renders a compact row, for the list of super prices. */
  isSuperPrice?: boolean;
};

const UNITS = [
  ['days', 'дней'],
  ['hours', 'часов'],
  ['minutes', 'минут'],
] as const;

const DAY = new Intl.DateTimeFormat('ru', {day: 'numeric', month: 'short', timeZone: 'UTC'});

/** Servers use different fields for the title. */
const getTitle = ({name, title}: PromotionRecord) => name || title;

/**
 * Formats the end date as the server has sent it, without converting it to the device's time zone.
 */
const getEnd = (endTime: string) => {
  const day = new Date(endTime.slice(0, 10));
  return Number.isNaN(day.getTime()) ? '' : `до ${DAY.format(day).replace('.', '')}`;
};

const Countdown = ({endTime}: {endTime: string}) => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TimeDelay.delay60000);
    return () => clearInterval(timer);
  }, []);
  const left = getDateDiff(new Date(now), endTime);
  // Render nothing if the date is invalid.
  return left.days === undefined ? null : (
    <View style={[fixed.mark, fixed.countdown]}>
      {UNITS.map(([unit, caption], index) => (
        <Fragment key={unit}>
          {index > 0 && <FText style={fixed.number}> : </FText>}
          <View style={fixed.cell}>
            <FText style={fixed.number}>{left[unit]}</FText>
            <FText style={fixed.caption}>{caption}</FText>
          </View>
        </Fragment>
      ))}
    </View>
  );
};

const Picture = ({banner, isSuperPrice}: PromotionBannerProps) => {
  const {maxDiscount, endTime = ''} = banner;
  // Servers use different fields for the picture.
  const uri = banner.listing_image_url || banner.photo || banner.img;
  if (!uri) {
    return null;
  }
  return (
    <View style={isSuperPrice ? fixed.smallPicture : fixed.picture}>
      <ImageWithErrorHandler
        source={{uri}}
        style={fixed.fill}
        containerStyle={fixed.fill}
        resizeMode="cover"
        withoutStub
        hideBackground
      />
      <View style={fixed.marks}>
        {banner.typeId === 'offer' && <Countdown endTime={endTime} />}
        {!!maxDiscount && (
          <View style={fixed.mark}>
            <FText style={fixed.caption}>скидки до</FText>
            <FText style={fixed.number}>{`${maxDiscount}%`}</FText>
          </View>
        )}
      </View>
    </View>
  );
};

/** Returns a function that opens the promotion's link, or else the list of its super prices. */
const useOpenPromotion = ({banner, pageType}: PromotionBannerProps) => {
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  return () => {
    const link = banner.slug || banner.promo_link;
    if (link) {
      dispatch(stuffActions.openUrl(link, {pageType, isBlock: false}));
    } else if (banner.full_slug) {
      push('ItemList', {
        // The server's name for super prices.
        slice: 'is_loco',
        categoryId: banner.id,
        fullSlug: banner.full_slug,
        title: getTitle(banner),
        pageType: 'superprice',
      });
    }
  };
};

export const PromotionBanner = (props: PromotionBannerProps) => {
  const {banner, isSuperPrice} = props;
  const styles = useStyles();
  const open = useOpenPromotion(props);
  const {maxDiscount, endTime = ''} = banner;
  const title = getTitle(banner);
  // Servers use different fields for the text.
  const text = banner.first_step_text || banner.short_description;

  return (
    <TouchableOpacity
      activeOpacity={isSuperPrice ? 0.2 : 1}
      style={[styles.card, isSuperPrice && fixed.row]}
      onPress={open}
      accessibilityRole="link"
      accessibilityLabel={title ?? 'Открыть баннер'}
      {...described(
        !!maxDiscount && `скидки до ${maxDiscount}%`,
        !isSuperPrice && text?.trim(),
        !!endTime && getEnd(endTime),
      )}
      testID={`promoItem-${banner.id}`}
    >
      <Picture {...props} />
      <View style={[fixed.text, isSuperPrice && fixed.lowText]}>
        {!!title && (
          <FText style={styles.title} numberOfLines={2}>
            {title}
          </FText>
        )}
        {!!text && !isSuperPrice && (
          <FText style={styles.description} numberOfLines={3}>
            {text.trim()}
          </FText>
        )}
        {!!endTime && (
          <View style={fixed.end}>
            <FText style={styles.note}>{banner.type}</FText>
            <FText style={styles.note}>{getEnd(endTime)}</FText>
          </View>
        )}
      </View>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {borderRadius: 8, overflow: 'hidden', backgroundColor: theme.backgroundSecondary},
  title: {...Fonts.type.bold16, color: theme.text},
  description: {...Fonts.type.base14, color: theme.text},
  note: {...Fonts.type.base12, color: theme.isDarkMode ? Colors.grey24 : Colors.grey76},
}));

const fixed = StyleSheet.create({
  row: {flexDirection: 'row', height: 68},
  picture: {width: '100%', aspectRatio: 1.5},
  smallPicture: {width: 102, height: 68},
  fill: {width: '100%', height: '100%'},
  marks: {position: 'absolute', top: 8, right: 8, alignItems: 'flex-end', gap: 4},
  mark: {
    alignItems: 'flex-end',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: Colors.black54,
  },
  countdown: {flexDirection: 'row', alignItems: 'flex-start'},
  cell: {alignItems: 'center'},
  number: {...Fonts.type.bold16, color: Colors.white},
  caption: {...Fonts.type.bold11, color: Colors.white},
  text: {flexGrow: 1, flexShrink: 1, justifyContent: 'center', gap: 8, padding: 12},
  lowText: {gap: 2, paddingVertical: 0},
  end: {flexDirection: 'row', justifyContent: 'space-between', gap: 8},
});
