import {type ComponentProps, createContext, useContext} from 'react';
import {Pressable, TouchableOpacity, type View} from 'react-native';

type TouchableContainerProps = ComponentProps<typeof TouchableOpacity>;

const PressContext = createContext<TouchableContainerProps | undefined>(undefined);

/** A button with something in it that scrolls, whose content stands in a `TouchableContent`. */
export const TouchableContainer = (props: TouchableContainerProps) => (
  <TouchableOpacity {...props}>
    <PressContext value={props}>{props.children}</PressContext>
  </TouchableOpacity>
);

/** For a button of its own within: a long press there is one on the button around it. */
export const useParentLongPress = () => useContext(PressContext)?.onLongPress;

/**
 * Takes the presses on what scrolls in a button, and gives them to the button. Phones scroll nothing that lies in what
 * has taken the touch, so the button itself mustn't. Without a button around it takes none.
 */
export const TouchableContent = (props: ComponentProps<typeof View>) => {
  const button = useContext(PressContext);
  return (
    <Pressable
      {...props}
      onPress={button?.onPress}
      onLongPress={button?.onLongPress}
      // A button takes the touch even where a press leads nowhere.
      disabled={!button || button.disabled}
      accessible={false}
      tabIndex={-1}
    />
  );
};
