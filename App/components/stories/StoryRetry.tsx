import {Repeat} from 'App/components/icons/actions';
import {FText} from 'App/components/ui/text/FText';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

/** Shown if a story failed to load. Presses beside the button still change the page. */
export const StoryRetry = ({onPress}: {onPress: () => void}) => {
  const isOffline = useRetryWhenOnline(onPress);
  return (
    <View style={styles.place}>
      <TouchableOpacity
        style={styles.button}
        onPress={onPress}
        accessibilityRole="button"
        accessibilityLabel="Повторить загрузку"
      >
        <Repeat color={Colors.white} />
        <FText style={styles.text}>
          {isOffline ? 'Нет подключения к интернету' : 'Не получилось загрузить'}
        </FText>
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  button: {alignItems: 'center', gap: 12, padding: 24},
  text: {...Fonts.type.base14, color: Colors.white},
});
