import {ImageWithButton, type ImageWithButtonProps} from 'App/components/ui/images/ImageWithButton';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {deviceConfig} from 'App/config/deviceConfig';
import {StyleSheet} from 'react-native';

type PictureSheetProps = Pick<
  ImageWithButtonProps,
  | 'imageUri'
  | 'svgUri'
  | 'title'
  | 'description'
  | 'buttonTitle'
  | 'onPress'
  | 'secondButtonTitle'
  | 'onSecondPress'
> & {isVisible: boolean; onHide: () => void};

export const PictureSheet = ({isVisible, onHide, ...content}: PictureSheetProps) => (
  <CustomSwipeModal
    visible={isVisible}
    showHeader
    HeaderRightIcon={SheetClose}
    onPressHeaderRightButton={onHide}
    onHideModal={onHide}
  >
    <ImageWithButton
      {...content}
      imageStyle={styles.picture}
      imageParams={{hideBackground: true}}
      svgParams={PICTURE}
      titleStyle={styles.title}
      contentStyle={styles.part}
      buttonStyle={styles.button}
      style={styles.part}
    />
  </CustomSwipeModal>
);

const height = deviceConfig.isTablet ? 213 : 125;
const PICTURE = {width: height * 2, height};

const styles = StyleSheet.create({
  part: {paddingBottom: 24},
  picture: PICTURE,
  title: {marginTop: 16},
  button: {minWidth: 142},
});
