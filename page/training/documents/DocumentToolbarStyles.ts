/** The look of the buttons above a training document. The main one is what the screen is for. */
export const DocumentToolbarStyles = {
  commonBtnStyleGenerator: (isMain = false) => ({
    isSecondary: !isMain,
    // The bars keep their buttons apart.
    style: { marginInline: 0 },
    wrapperStyle: { minWidth: isMain ? 120 : 0 },
    btnLabelStyle: { fontSize: 14 },
  }),
};
