import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {Images} from 'App/theme/Images';
import {StyleSheet} from 'react-native';

type ThanksProps = {visible: boolean; onHide: () => void};

/** Thanks the user for taking part in a survey. */
export const Thanks = ({visible, onHide}: ThanksProps) => (
  <CustomSwipeModal
    visible={visible}
    isFullScreen
    showHeader
    onHideModal={onHide}
    HeaderRightIcon={SheetClose}
    onPressHeaderRightButton={onHide}
    accessibilityLabel="Закрыть"
  >
    <ImageWithButton
      imageUri={Images.thanks}
      imageStyle={styles.picture}
      title="Спасибо за участие!"
      titleStyle={styles.title}
      description={
        'Мы уже приступили к обработке ваших ответов. Уверены, там много полезного.\nУдачных вам покупок!'
      }
      buttonTitle="Продолжить покупки"
      onPress={onHide}
      style={styles.page}
      buttonStyle={styles.button}
    />
  </CustomSwipeModal>
);

const styles = StyleSheet.create({
  page: {marginHorizontal: 0, paddingHorizontal: 32, paddingBottom: 76},
  picture: {width: 224, height: 156, marginBottom: 24},
  title: {marginBottom: 8},
  button: {marginTop: 24},
});
