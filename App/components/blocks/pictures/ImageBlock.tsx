import type {ServerStyle} from 'App/api/records/block';
import {AdvertisingBanner} from 'App/components/banners/AdvertisingBanner';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {LottieView} from 'App/components/ui/images/LottieView';
import {deviceConfig} from 'App/config/deviceConfig';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {stuffActions} from 'App/store/stuff';
import type {ComponentProps} from 'react';
import {type ImageStyle, useWindowDimensions, View} from 'react-native';

type ImageBlockProps = Pick<
  ComponentProps<typeof ImageWithErrorHandler>,
  'hideBackground' | 'resizeMode'
> & {
  id?: number | string;
  uri?: string;
  /** URL of a Lottie animation. */
  animation?: string;
  link?: string;
  /** Replaces the default way to open the link. */
  openUrl?: (link: string) => void;
  imageStyle?: ServerStyle;
  tabletImageStyle?: ServerStyle;
  notInStockStyle?: ServerStyle;
  blockStyle?: ServerStyle;
  /** Makes the image as wide as the window minus `marginImage`. */
  useFullWidth?: boolean;
  marginImage?: number;
  organizationName?: string;
  /** Registration number of an advertisement. */
  erid?: string;
  placeId?: number;
};

export const ImageBlock = (props: ImageBlockProps) => {
  const {id, uri, animation, link, marginImage = 0, useFullWidth} = props;
  const {width} = useWindowDimensions();
  const dispatch = useAppDispatch();
  const openUrl = props.openUrl ?? ((url: string) => dispatch(stuffActions.openUrl(url)));
  const imageStyle = getTransformBlockStyle(props.imageStyle);
  return (
    <View style={getTransformBlockStyle(props.blockStyle)}>
      {animation ? (
        <LottieView isUri source={animation} autoPlay style={imageStyle} />
      ) : (
        <ImageWithErrorHandler
          source={{uri: toAbsoluteLink(uri)}}
          style={
            [
              imageStyle,
              deviceConfig.isTablet && getTransformBlockStyle(props.tabletImageStyle),
              getTransformBlockStyle(props.notInStockStyle),
              useFullWidth && {width: width - marginImage},
            ] as ImageStyle[]
          }
          resizeMode={props.resizeMode}
          hideBackground={props.hideBackground}
          onPress={link ? () => openUrl(link) : undefined}
        />
      )}
      <AdvertisingBanner
        name={props.organizationName}
        erid={props.erid}
        url={link}
        bannerId={id}
        placeId={props.placeId}
        index={1}
        style={useFullWidth && {left: marginImage}}
      />
    </View>
  );
};
