import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type AvatarProps = {
  /** Users who signed up by phone may have no name. */
  name?: string | null;
  photo?: string | null;
  size?: number;
  /** Defaults to a circle. */
  radius?: number;
};

const getInitials = (name: string) =>
  name
    .split(' ')
    .slice(0, 2)
    .map(word => word.slice(0, 1))
    .join('');

export const Avatar = ({name, photo, size = 64, radius = size / 2}: AvatarProps) => {
  const styles = useStyles();
  const frame = {width: size, height: size, borderRadius: radius};
  return photo ? (
    <ImageWithErrorHandler
      source={{uri: photo}}
      resizeMode="cover"
      hideBackground
      style={[styles.frame, frame]}
    />
  ) : (
    <View style={[styles.frame, frame, styles.stub]}>
      <FText style={styles.initials}>{getInitials(name ?? '')}</FText>
    </View>
  );
};

const useStyles = themed(({isDarkMode}) => ({
  frame: {overflow: 'hidden'},
  stub: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: isDarkMode ? 'rgb(152, 180, 255)' : 'rgba(41, 98, 255, 0.48)',
  },
  initials: {...Fonts.type.bold24, color: Colors.white},
}));
