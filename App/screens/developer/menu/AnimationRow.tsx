import {CloseIcon} from 'App/components/icons';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {LottieView} from 'App/components/ui/images/LottieView';
import {Row} from 'App/components/ui/layout/Row';
import {isRecord} from 'App/helpers/server/coerce';
import {pickDocuments} from 'App/platform/files/filePicker';
import {readTextFile} from 'App/platform/files/textFiles';
import {Modal} from 'App/platform/Modal';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {type ComponentProps, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type Animation = ComponentProps<typeof LottieView>['source'];

/** Lets the developer choose a file. Returns its content if it looks like an animation. */
const pickAnimation = async (): Promise<Animation | undefined> => {
  try {
    const [file] = (await pickDocuments(['application/json'], false)) ?? [];
    if (!file?.uri) {
      return undefined;
    }
    const content: unknown = JSON.parse(await readTextFile(file.uri));
    const isAnimation = isRecord(content) && Array.isArray(content.layers);
    return isAnimation ? (content as Animation) : undefined;
  } catch {
    return undefined;
  }
};

/** Plays an animation from a file in full screen. */
export const AnimationRow = () => {
  const {top} = useSafeAreaInsets();
  const [animation, setAnimation] = useState<Animation>();
  const close = () => setAnimation(undefined);
  return (
    <>
      <Row
        title="Предпросмотр Lottie"
        description="Загрузить файл JSON и посмотреть как выглядит анимация на полный экран"
        onPress={async () => setAnimation(await pickAnimation())}
      />
      <Modal visible={!!animation} animationType="slide" onRequestClose={close}>
        <View style={styles.page}>
          {animation && (
            <ErrorBoundary name="Animation preview" data={animation}>
              <LottieView source={animation} autoPlay loop resizeMode="cover" />
            </ErrorBoundary>
          )}
          <TouchableOpacity
            style={[styles.close, {top: Math.max(top, 20)}]}
            hitSlop={Metrics.hitSlopSize}
            onPress={close}
            accessibilityRole="button"
            accessibilityLabel="Закрыть"
          >
            <CloseIcon color={Colors.grey87} width={24} height={24} />
          </TouchableOpacity>
        </View>
      </Modal>
    </>
  );
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  close: {position: 'absolute', left: 16},
});
