import type {TrademarkListItem} from 'App/api/records/trademark';
import {TrademarkLogo} from 'App/components/catalog/TrademarkLogo';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type TrademarkRowProps = {
  trademark: TrademarkListItem;
  onPress?: (trademark: TrademarkListItem) => void;
};

export const TrademarkRow = ({trademark, onPress}: TrademarkRowProps) => {
  const {id, title, description, imageSrc} = trademark;
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={() => onPress?.(trademark)}
      accessibilityRole="button"
      accessibilityLabel={title}
      {...described(description)}
      testID={`trademark-${id}`}
    >
      <TrademarkLogo uri={imageSrc} size={64} pictureSize={48} radius={8} />
      <View style={styles.texts}>
        <FText style={styles.title} numberOfLines={3} ellipsizeMode="clip">
          {title}
        </FText>
        {!!description && (
          <FText style={styles.description} numberOfLines={3} ellipsizeMode="clip">
            {description}
          </FText>
        )}
        <DescriptionFadeOut style={description ? styles.lowFade : styles.fade} />
      </View>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', gap: 16, maxHeight: 72, marginBottom: 16, overflow: 'hidden'},
  texts: {flex: 1, minHeight: 64, maxHeight: 72, overflow: 'hidden'},
  title: {...Fonts.type.base14, minHeight: 20, color: theme.text},
  description: {...Fonts.type.base12, maxHeight: 48, color: theme.textMuted},
  fade: {top: 40, bottom: undefined, height: 24},
  lowFade: {top: 54, bottom: undefined, height: 24},
}));
