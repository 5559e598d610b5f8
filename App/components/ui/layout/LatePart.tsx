import {ArrowTickDown} from 'App/components/icons';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {Colors} from 'App/theme/Colors';
import {type PropsWithChildren, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type LatePartProps = PropsWithChildren<{
  /** As `useTogether` tells. */
  isInTime: boolean;
  /** Nothing has come yet, or there is none. */
  isEmpty: boolean;
  /** Of the button that shows what has come late. */
  title: string;
  style?: StyleProp<ViewStyle>;
}>;

/** A part in the middle of a page that nobody should miss: it pushes nothing away if it comes late, but opens at a press. */
export const LatePart = ({isInTime, isEmpty, title, style, children}: LatePartProps) => {
  const [isOpen, setIsOpen] = useState(false);
  const isFolded = !isInTime && !isOpen;
  return (
    <View style={[style, isFolded && styles.room]}>
      {isFolded && !isEmpty ? (
        <TouchableRow
          title={title}
          onPress={() => setIsOpen(true)}
          icon={() => <ArrowTickDown color={Colors.taviBlue} />}
          style={styles.row}
        />
      ) : (
        children
      )}
    </View>
  );
};

/** What tells of a failure has two lines on a phone. */
const HEIGHT = 56;

const styles = StyleSheet.create({
  room: {minHeight: HEIGHT, justifyContent: 'center'},
  row: {minHeight: HEIGHT},
});
